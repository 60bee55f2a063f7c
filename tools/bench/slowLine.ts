import { readFileSync } from 'node:fs'
import type { ServerResponse } from 'node:http'

/** Bytes a second (1.6 Mbit/s), and milliseconds until an answer begins. */
const LINE = { rate: 200_000, latency: 150 }
/** One packet of the network. */
const PACKET = 1460

/** Sends files as over one such line, which all of them share; `close` cuts it. */
export function slowLine() {
  const sending: { response: ServerResponse; bytes: Buffer; at: number }[] = []
  let last = performance.now()
  let left = 0
  let sent = 0
  const pump = setInterval(() => {
    const now = performance.now()
    // What an idle line could have carried is lost.
    left = sending.length ? left + ((now - last) / 1000) * LINE.rate : 0
    last = now
    while (left > 0 && sending.length) {
      const one = sending.shift()!
      const packet = one.bytes.subarray(one.at, (one.at += PACKET))
      left -= packet.length
      sent += packet.length
      one.response.write(packet)
      if (one.at < one.bytes.length) sending.push(one)
      else one.response.end()
    }
  }, 5)
  return {
    send: (file: string, response: ServerResponse) => {
      setTimeout(() => sending.push({ response, bytes: readFileSync(file), at: 0 }), LINE.latency)
    },
    /** Seconds that the line takes for the bytes alone that it has carried so far. */
    secondsOfBytes: () => sent / LINE.rate,
    close: () => clearInterval(pump),
  }
}
