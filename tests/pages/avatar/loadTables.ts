import { Tools } from '../../../src/core/util/Tools'
import { db } from '../../../src/data/config/db'
import { loader } from '../../../src/engine/loader/Loader'
import { ResType } from '../../../src/engine/loader/ResType'

export async function loadTables(): Promise<void> {
  const bytes = await loader.loadAsync<Uint8Array>('res/cfg/allCfgDb.txt', ResType.BUFFER)
  db.setAllDbs(JSON.parse(Tools.decompressArrToStr(bytes!)))
}
