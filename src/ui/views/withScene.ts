import type { Image } from '../../engine/2d/Image'
import type { Label } from '../../engine/2d/Label'
import type { Node } from '../../engine/2d/Node'
import type { Text } from '../../engine/2d/Text'
import type { TextInput } from '../../engine/2d/TextInput'
import type { ReuseScrollList } from '../../script/extensions/component/ReuseScrollList'
import type { UIBarMask } from '../../script/extensions/component/UIBarMask'
import type { UIButton } from '../../script/extensions/component/UIButton'
import type { UIHVLayout } from '../../script/extensions/component/UIHVLayout'
import type { UIToggle } from '../../script/extensions/component/UIToggle'
import type { UIToggleGroup } from '../../script/extensions/component/UIToggleGroup'
import type { UIView } from './UIView'

/** What a field holds for each kind of the export table. */
interface Kinds {
  Sprite: Node
  Box: Node
  View: Node
  Text: Text
  Label: Label
  Image: Image
  TextInput: TextInput
  UIButton: UIButton
  UIToggle: UIToggle
  UIToggleGroup: UIToggleGroup
  UIHVLayout: UIHVLayout
  UIBarMask: UIBarMask
  ReuseScrollList: ReuseScrollList
}
type NodeTable = Record<`cc_${string}`, keyof Kinds>
type Fields<Table extends NodeTable> = {
  readonly [Name in keyof Table as Name extends `cc_${infer Field}` ? Field : never]: Kinds[Table[Name] & keyof Kinds]
}
export interface Binding {
  file: string
  nodes: Record<string, string>
}
type Class<Instance> = abstract new (...args: any[]) => Instance

/** The base of a view with its scene file; each node of the table is a typed field. */
export function withScene<Base extends Class<UIView>, const Table extends NodeTable>(
  base: Base,
  file: string,
  nodes: Table,
): Base & Class<Fields<Table>> {
  abstract class WithScene extends base {
    /** For the test that holds each table against its scene. */
    static readonly binding: Binding = { file, nodes }
    override resourceName = file
    protected override _exportNodeInfo = nodes
  }
  return WithScene as never
}
