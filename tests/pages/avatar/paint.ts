import { Graphics, RenderTexture } from 'pixi.js'
import { BaseOpt } from '../../../src/avatar/models/BaseOpt'
import type { RoleAvatar } from '../../../src/avatar/doll/RoleAvatar'
import { db } from '../../../src/data/config/db'
import { graphics } from '../../../src/engine/2d/graphics'
import { NodeEvent } from '../../../src/engine/2d/NodeEvent'
import { stage } from '../../../src/engine/2d/Stage'
import type { Scene3D } from '../../../src/engine/3d/Scene3D'
import { loader } from '../../../src/engine/loader/Loader'
import { ResType } from '../../../src/engine/loader/ResType'
import { show as showDoll } from './dressed'

class Painting extends BaseOpt {}

/** A finger paints the picture `part=` (a model id) with the brush `brush=` onto her moving face. */
export async function show(): Promise<void> {
  await showDoll()
  const query = new URLSearchParams(location.search)
  const page = window as unknown as { avatar: RoleAvatar; scene: Scene3D; camera: any }
  for (const { resPath } of Object.values(db.get_brush_db_map() ?? {})) {
    const size = Number(/_(\d+)\.png$/.exec(resPath)?.[1] ?? 24)
    const stamp = RenderTexture.create({ width: size, height: size })
    for (let ring = 0; ring < 6; ring++) {
      const dot = new Graphics()
        .circle(size / 2, size / 2, (size / 2) * (1 - ring * 0.12))
        .fill({ color: '#ffffff', alpha: 0.4 })
      graphics.pixi.render({ container: dot, target: stamp, clear: ring === 0, clearColor: [0, 0, 0, 0] })
    }
    loader.cacheRes(resPath, ResType.IMAGE, stamp)
  }
  const opt = new Painting(page.avatar, page.scene, page.camera)
  const part = query.get('part') ?? 'ty_chuncai05'
  const row = db.get_model_db(part)!
  opt.setBrush(query.get('brush') ?? '5')
  BaseOpt.renderMask!.setPaintMaterail(page.avatar.baseFace!, row.matIndex!, row.resPath)
  stage.on(NodeEvent.MOUSE_DOWN, opt, () => opt.touchDown())
  stage.on(NodeEvent.MOUSE_MOVE, opt, () => opt.touchMove())
  stage.on(NodeEvent.MOUSE_UP, opt, () => opt.touchUp())
  Object.assign(window, { opt, BaseOpt, db })
}
