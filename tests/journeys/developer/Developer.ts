import { middleOf, type Player } from '../kit/Player'

/** What a developer does with her keyboard and the menu. */
export class Developer {
  /** Error lines of the console. */
  readonly complaints: string[] = []
  readonly lines: string[] = []
  private readonly player: Player

  constructor(player: Player) {
    this.player = player
    player.page.on('console', (line) => (line.type() === 'error' ? this.complaints : this.lines).push(line.text()))
  }

  async key(name: string): Promise<void> {
    await this.player.page.keyboard.press(name)
    await this.player.frames(2)
  }

  /** Opens the menu and taps one of its buttons. */
  async choose(label: string): Promise<void> {
    await this.key('Control+d')
    await this.player.tap(`DebugMain.buttons.${label}`)
  }

  /** Taps a slider of an editor at a share of its length. */
  async slide(editor: string, field: string, share: number): Promise<void> {
    const box = await this.player.settled(`${editor}.propGroup.editors.${field}.slider`)
    await this.player.touch({ x: box.x + box.width * share, y: middleOf(box).y })
  }

  /** Taps the entry of a list that is, or is named, so; it must be in view. */
  async pick(list: string, name: string): Promise<void> {
    const find = (wish: { list: string; name: string }) =>
      window.probe!.value(wish.list).entries.findIndex((entry: any) => (entry.name ?? entry) === wish.name) + 1
    await this.player.tap(`${list}.cells.${(await this.player.until(find, { list, name })) - 1}`)
  }

  /** With `PICTURES=<folder>`, keeps what the screen shows. */
  async look(name: string): Promise<void> {
    if (process.env.PICTURES) await this.player.picture(`${process.env.PICTURES}/${name}.png`)
  }
}
