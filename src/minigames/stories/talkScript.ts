/** The language of conversations: a list of lines, between which a few keywords stand with their arguments. */

export interface Line {
  /** Empty for a narration. */
  roleId: string
  /** A key of the text tables, or the words themselves. */
  text: string
  /** The speaker's mood. */
  anim: string | undefined
}

const ARGUMENTS = { sound: 1, anim: 1, btn: 2 }

/** `length` counts the elements of the list that it takes. */
type Command = { length: number } & ({ kind: 'line'; line: Line } | { kind: keyof typeof ARGUMENTS; args: string[] })

function readLine(element = ''): Line {
  const [first = '', text, anim] = element.split(';')
  return text ? { roleId: first, text, anim } : { roleId: '', text: first, anim }
}

export function readCommand(cmds: readonly string[], index: number): Command {
  const word = cmds[index]!
  if (word === 'talk') return { kind: 'line', line: readLine(cmds[index + 1]), length: 2 }
  if (!Object.hasOwn(ARGUMENTS, word)) return { kind: 'line', line: readLine(word), length: 1 }
  const kind = word as keyof typeof ARGUMENTS
  const length = 1 + ARGUMENTS[kind]
  return { kind, args: cmds.slice(index + 1, index + length), length }
}

export function linesOf(cmds: readonly string[]): Line[] {
  const lines: Line[] = []
  for (let index = 0; index < cmds.length;) {
    const command = readCommand(cmds, index)
    if (command.kind === 'line') lines.push(command.line)
    index += command.length
  }
  return lines
}
