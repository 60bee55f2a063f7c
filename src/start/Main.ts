import '../engine/kinds'
import type { PictureIndex } from '../engine/2d/atlasFormat'
import { startWorker } from '../engine/aside/aside'
import { tryPictures } from '../engine/aside/tryPictures'
import { setPictureIndex } from '../engine/2d/pictures'
import type { Prefab } from '../engine/2d/Prefab'
import { stage } from '../engine/2d/Stage'
import { loadWebFonts } from '../engine/2d/webFonts'
import { loader } from '../engine/loader/Loader'
import { ResType } from '../engine/loader/ResType'
import { fitCanvas } from './fitCanvas'
import { GameConfig } from './GameConfig'
import { hearFaults } from './hearFaults'
import { tell } from './notices'
import { ResFailChecker } from './ResFailChecker'
import { getMeta, takeQuestions } from '../engine/host/page'
import { type Versions, VERSIONS_FILE, VERSIONS_META } from '../engine/loader/versions'

/** Starts the engine on the page's canvas and opens the start scene. */
export class Main {
  constructor(canvas: HTMLCanvasElement) {
    hearFaults()
    GameConfig.init()
    void this.start(canvas)
  }

  private async start(canvas: HTMLCanvasElement): Promise<void> {
    startWorker()
    loader.takeOver(takeQuestions())
    const screen = stage.screenSize()
    const { canvasWidth, canvasHeight } = fitCanvas(screen.width, screen.height)
    // Before there is a canvas: each change of its size later costs a slow phone a tenth of a second.
    stage.size(canvasWidth, canvasHeight)
    try {
      await stage.start(canvas)
    } catch (error) {
      tell('noGraphics')
      throw error
    }
    void tryPictures()
    ResFailChecker.watchStart()
    await this.readVersions()
    // A start without the index still works: each picture is then a file of its own.
    const [index] = await Promise.all([loader.loadAsync<PictureIndex>('fileconfig.json', ResType.JSON), loadWebFonts()])
    if (index?.sheets) setPictureIndex(index)
    const file = GameConfig.exportSceneToJson
      ? GameConfig.startScene.replace(/\.scene$/, '.json')
      : GameConfig.startScene
    const scene = await loader.loadAsync<Prefab>(file, ResType.PREFAB2D)
    if (!scene) return tell('noFiles')
    stage.addChild(scene.create())
  }

  /** The page names the list that belongs to its code. */
  private async readVersions(): Promise<void> {
    loader.versions = { '': { [VERSIONS_FILE]: getMeta(VERSIONS_META) ?? '' } }
    loader.versions = (await loader.loadAsync<Versions>(VERSIONS_FILE, ResType.JSON)) ?? {}
  }
}
