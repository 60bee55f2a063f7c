import { findClass } from '../classes'
import { loader } from '../loader/Loader'
import { ResType } from '../loader/ResType'
import { Box } from './Box'
import { Button } from './Button'
import type { Component } from './Component'
import { Image } from './Image'
import { Label } from './Label'
import { Node } from './Node'
import type { NodeKind, SceneFile, SceneNode, SceneScript } from './sceneFormat'
import { Text } from './Text'
import { TextInput } from './TextInput'

const KINDS: Record<NodeKind, new () => Node> = {
  Sprite: Node,
  View: Box,
  Box,
  Image,
  Label,
  Text,
  Button,
  TextInput,
}

/** A component may know a picture that it will show on such a node. */
interface ScriptClass {
  new (): Component
  pictureOn?(node: SceneNode, script: SceneScript): string | undefined
}

function picturesOf(node: SceneNode): string[] {
  const { props, scripts = [], children = [] } = node
  const own = scripts.map((script) => (findClass(script.type) as ScriptClass | undefined)?.pictureOn?.(node, script))
  return [props?.skin, ...own].flatMap((path) => path || []).concat(children.flatMap(picturesOf))
}

/** A loaded scene or prefab file, of which any number of node trees can be made. */
export class Prefab {
  readonly url: string
  readonly file: SceneFile

  constructor(url: string, file: SceneFile) {
    this.url = url
    this.file = file
  }

  create(): Node {
    return this.build(this.file)
  }

  /** Paths of all pictures that its nodes show at first, those with lettering in the present language. */
  get pictures(): string[] {
    return [...new Set(picturesOf(this.file))]
  }

  /** One more copy of a node of the file, such as a list's template cell. */
  createPart(name: string): Node {
    const source = findSource(this.file, name)
    if (!source) console.error(`Prefab "${this.url}": there is no node "${name}" to copy`)
    return this.build(source ?? {})
  }

  private build(source: SceneNode): Node {
    const kind = KINDS[source.type ?? 'Sprite']
    if (!kind) console.error(`Prefab "${this.url}": unknown kind of node "${source.type}" at "${source.name}"`)
    const node = new (kind ?? Node)()
    node.name = source.name ?? ''
    // Size first: places that hang on it, such as anchors, are right at once.
    const { width, height, clip, ...rest } = source.props ?? {}
    if (width !== undefined) node.width = width
    if (height !== undefined) node.height = height
    Object.assign(node, rest)
    for (const child of source.children ?? []) node.addChild(this.build(child))
    if (clip) node.clip(true, clip === true ? 0 : clip)
    for (const script of source.scripts ?? []) this.addScript(node, script)
    return node
  }

  private addScript(node: Node, { type, ...properties }: SceneScript): void {
    const scriptClass = findClass(type)
    if (!scriptClass) {
      console.error(`Prefab "${this.url}": the script "${type}" of node "${node.name}" is not registered`)
      return
    }
    node.attach(Object.assign(new scriptClass() as Component, properties))
  }
}

function findSource(source: SceneNode, name: string): SceneNode | undefined {
  if (source.name === name) return source
  for (const child of source.children ?? []) {
    const found = findSource(child, name)
    if (found) return found
  }
  return undefined
}

loader.register(ResType.PREFAB2D, (url, bytes) => {
  const file = JSON.parse(new TextDecoder().decode(bytes)) as SceneFile
  if (!file || typeof file !== 'object' || Array.isArray(file)) throw new Error('it is no tree of nodes')
  return new Prefab(url, file)
})
