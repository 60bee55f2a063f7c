// Libraries look for the browser's name while they load; Node 20 has none.
globalThis.navigator ??= { userAgent: 'node', platform: 'node', maxTouchPoints: 0 } as Navigator
