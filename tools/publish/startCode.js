// Brings the game's scripts, each after those that it imports.
// From a host that compresses them they come as they are: the browser reads them on their way and keeps their machine
// code. From any other they come deflated, a third of the bytes, until the plain ones lie ready for the next start.
{
  const FIRST = []
  const LATE = []
  const WORKER = ''
  const KEPT = 'plain code'
  const RECORD = 'record_game_'
  // Who stays so long will come again.
  const MINUTES_OF_PLAY = 3
  const PLATFORM_PATIENCE = 15_000
  const folder = new URL('assets/', document.baseURI).href
  const main = FIRST.at(-1)
  const add = (tag, wishes) => {
    const element = document.createElement(tag)
    document.head.append(Object.assign(element, { crossOrigin: 'anonymous' }, wishes))
    return new Promise((done) => element.addEventListener('load', done))
  }
  // A platform's own script may stand further down, and the game speaks to it as soon as it starts. One that neither
  // comes nor fails keeps nobody out.
  const pageIsRead = new Promise((done) => {
    addEventListener('DOMContentLoaded', done)
    setTimeout(done, PLATFORM_PATIENCE)
  })
  const isNewcomer = () => {
    try {
      return !Object.keys(localStorage).some((key) => key.startsWith(RECORD))
    } catch {
      return true
    }
  }
  // What the game will ask for, by address: it takes the answers over. A link that preloads a file would not do, since
  // Safari brings that file once more.
  const ahead = new Map()
  const askFor = (rel) => {
    for (const { href } of document.querySelectorAll(`[rel=${rel}]`)) {
      const control = new AbortController()
      const answer = fetch(href, { signal: control.signal })
      answer.catch(() => {})
      ahead.set(href, { answer, control })
    }
  }
  // The line would stand idle while a slow phone reads the code.
  const askForNext = () => {
    askFor('soon')
    if (isNewcomer()) askFor('newcomer')
  }
  // The last script leaves time for the next question.
  let awaited = FIRST.length - 1
  const onScript = () => {
    if (--awaited === 0) askForNext()
  }
  const startPlain = async () => {
    for (const name of FIRST) add('link', { rel: 'modulepreload', href: folder + name }).then(onScript)
    // Older Safari knows no such links, and never tells.
    if (!document.createElement('link').relList.supports('modulepreload')) askForNext()
    await pageIsRead
    add('script', { type: 'module', id: 'main', src: folder + main })
  }

  // The game calls it first of all, and waits for it. Where nothing may be kept it would only come twice.
  const fetchWorker = ({ headers }) => {
    if (!/no-|max-age=0/.test(headers.get('Cache-Control'))) fetch(folder + WORKER).catch(() => {})
  }
  const addressOf = (text) => URL.createObjectURL(new Blob([text], { type: 'text/javascript' }))
  const unpack = async (name) => {
    const answer = await fetch(`${folder}${name}.z`)
    if (!answer.ok) throw new Error(`${name} cannot be had`)
    if (name === FIRST[0]) fetchWorker(answer)
    const heard = answer.body.pipeThrough(new TransformStream({ flush: onScript }))
    let text = await new Response(heard.pipeThrough(new DecompressionStream('deflate'))).text()
    for (const [quoted, other] of text.matchAll(/"\.\/([\w-]+\.js)"/g))
      text = text.replace(quoted, `"${await unpacked(other)}"`)
    return addressOf(text)
  }
  const addresses = {}
  const unpacked = (name) =>
    (addresses[name] ??= unpack(name).catch((error) => {
      delete addresses[name]
      throw error
    }))
  const load = async (name) => import(await unpacked(name))
  const preparePacked = async () => {
    // Some hosts forbid it.
    await import(addressOf(''))
    // The libraries are compiled while the game's own two scripts are on the line.
    await Promise.all([pageIsRead, ...FIRST.map(unpacked), ...FIRST.slice(0, -2).map(load)])
  }
  const startPacked = () => {
    load(main)
    setTimeout(fetchPlain, MINUTES_OF_PLAY * 60_000)
  }

  // Some frames have no storage: there all starts are first ones.
  const fetchPlain = async () => {
    const link = (name) => add('link', { rel: 'prefetch', as: 'script', href: folder + name })
    await Promise.all([...FIRST, ...LATE].map(link))
    try {
      localStorage[KEPT] = main
    } catch {}
  }
  const isKept = () => {
    try {
      return localStorage[KEPT] === main
    } catch {
      return false
    }
  }
  // Many hosts compress pages alone, so one is asked for a script that every start needs. Who is not told, as a frame
  // without an origin, takes the packed ones: they cost least when the guess is wrong.
  const isPlainBetter = async () => {
    const encoding = performance.getEntriesByType('navigation')[0]?.contentEncoding
    if (encoding === undefined || isKept()) return true
    const isTold = ({ headers }) => headers.has('Content-Encoding')
    return encoding !== '' && fetch(folder + WORKER).then(isTold, () => false)
  }
  const start = async () => {
    if (await isPlainBetter()) startPlain()
    // One or the other: what fails later must not bring a second game onto the page.
    else preparePacked().then(startPacked, startPlain)
  }
  // Packed scripts find their folder and late ones here, and the game what is on its way.
  window.code = { folder, load, ahead }
  askFor('now')
  start()
}
