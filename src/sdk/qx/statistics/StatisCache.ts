import { isServiceAddress } from '../../../engine/host/http'
import { QXSdkConst } from '../QXSdkConst'
import { QXSdkConfig } from '../settings/QXSdkConfig'
import { loadRecord, saveRecord } from '../storage/record'
import { httpPost } from '../tools/http'
import { toArray } from '../tools/values'

export interface StatisRecord {
  typeid: string
  updata: string[]
}

const OWNER = 'QXStatisManager'
/** The player's progress shares the storage: without a reachable service the oldest records go. */
const MOST_RECORDS = 300

/** Keeps statistics records across restarts and posts them in batches, oldest first. */
export class StatisCache {
  cacheItems: StatisRecord[] = []
  /** 1: records go to the test address, under the test tables. */
  postStatvaneTestMode = 0
  /** How many of the oldest records the running request carries. */
  private uploading = 0
  private isChanged = false

  load(): void {
    const record = loadRecord(OWNER)
    this.cacheItems = toArray<StatisRecord>(record.cacheItems).slice(-MOST_RECORDS)
    this.postStatvaneTestMode = record.postStatvaneTestMode === 1 ? 1 : 0
  }

  /** To be called often: records come in bursts, and each write carries them all. */
  saveChanges(): void {
    if (this.isChanged) this.save()
  }

  save(): void {
    this.isChanged = false
    saveRecord(OWNER, { cacheItems: this.cacheItems, postStatvaneTestMode: this.postStatvaneTestMode })
  }

  add(typeid: string, fields: unknown[]): void {
    const updata = fields.map((field) => String(field ?? ''))
    this.cacheItems.push({ typeid: this.tableInMode(typeid), updata })
    // The batch on its way is counted from the front when it has arrived, so it stays whole.
    while (this.cacheItems.length > MOST_RECORDS) this.cacheItems.splice(this.uploading, 1)
    this.isChanged = true
    if (this.cacheItems.length >= QXSdkConst.STATIS_UPLOAD_SINGLE_REQUEST_MAX_COUNT) this.tryUploadToServer()
  }

  tryUploadToServer(): void {
    if (this.uploading || !this.cacheItems.length || !isServiceAddress(this.address)) return
    const batch = this.cacheItems.slice(0, QXSdkConst.STATIS_UPLOAD_SINGLE_REQUEST_MAX_COUNT)
    this.uploading = batch.length
    this.post(batch, (accepted) => {
      this.uploading = 0
      if (!accepted) return
      this.cacheItems.splice(0, batch.length)
      this.save()
    })
  }

  /** One record past the cache; when it does not arrive it is lost. */
  uploadToServerRightNow(typeid: string, fields: unknown[]): void {
    const record = { typeid: this.tableInMode(typeid), updata: fields }
    this.post([record], (accepted) => console.log('QXStatisManager.uploadToServerRightNow accepted:', accepted))
  }

  private get address(): string {
    const settings = QXSdkConfig.getConfig()
    return this.postStatvaneTestMode ? settings.s_sdk_statvane_test_url : settings.s_sdk_statvane_url
  }

  private post(records: object[], done: (accepted: boolean) => void): void {
    httpPost({
      url: this.address,
      // The service reads the list as it stands here, not percent-encoded.
      postData: `updata=${JSON.stringify(records)}`,
      timeoutMillisecond: QXSdkConfig.getConfig().i_net_timeout,
      success: () => done(true),
      fail: () => done(false),
    })
  }

  private tableInMode(typeid: string): string {
    if (!this.postStatvaneTestMode) return typeid
    return typeid.replace(`${QXSdkConfig.getConfig().s_sdk_statvane_server_type_id}-`, '1-')
  }
}
