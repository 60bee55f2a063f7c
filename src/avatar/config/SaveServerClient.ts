import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { Timer } from '../../core/Timer'
import { SessionFactory } from './SessionFactory'
import type { SocketSession } from './SocketSession'

/** Where the save server of a test build listens. */
const HOST = '127.0.0.1'
const PORT = 8082

interface Message {
  route: string
  data: unknown
}

/** Lets the developers' editors of a test build write files of the project. One attempt to connect in a run. */
export class SaveServerClient {
  static instance: SaveServerClient | undefined
  private static created = false

  static create(): void {
    if (this.created) return
    this.created = true
    const session = SessionFactory.newSeasion(HOST, PORT)
    session.on('open', this, () => {
      this.instance = new SaveServerClient(session)
      Timer.callLater(1, () => GameGlobal.sendMsg('UI_SHOW_TIP', '链接存档服务器成功!可以存档！'))
    })
    session.on('error', this, () => {
      this.instance = undefined
      Logger.error('链接存档服务器失败!')
    })
    // Otherwise the editors would go on telling that files were saved.
    session.on('close', this, () => (this.instance = undefined))
  }

  private seasion: SocketSession | undefined
  private routers = new Map<string, (data: unknown) => void>()

  constructor(session?: SocketSession) {
    this.seasion = session
    if (session) session.on('data', this, this.onData)
    else Logger.error('没有设置seasion')
  }

  sendMsgToServer(message: Message): void {
    this.seasion?.write(message)
  }

  registerRouter(route: string, handler: (data: unknown) => void): void {
    if (route && handler) this.routers.set(route, handler)
  }

  private onData({ route, data }: Partial<Message>): void {
    if (route) this.routers.get(route)?.(data)
  }
}
