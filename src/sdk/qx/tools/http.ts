import { requestText } from '../../../engine/host/http'
import type { HttpRequest } from '../../../engine/host/http'

type GetRequest = Omit<HttpRequest, 'body' | 'contentType'>
type PostRequest = GetRequest & { postData: string; contentType?: string }

const FORM = 'application/x-www-form-urlencoded;charset=utf-8'

/** A GET with exactly one outcome; an address that is not set up fails at once. */
export function httpGet(request: GetRequest): void {
  send('httpGet', request)
}

export function httpPost({ postData, contentType = FORM, ...request }: PostRequest): void {
  send('httpPost', { ...request, body: postData, contentType })
}

function send(name: string, request: HttpRequest): void {
  requestText({
    ...request,
    fail(reason) {
      if (/^\d+$/.test(reason)) console.warn(`QXTools.${name} on error:`, reason)
      request.fail?.(reason)
    },
  })
}
