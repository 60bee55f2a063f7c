/** Names of the events that the engine raises on nodes and on the stage. */
export const NodeEvent = {
  MOUSE_DOWN: 'mousedown',
  MOUSE_MOVE: 'mousemove',
  MOUSE_UP: 'mouseup',
  /** The pointer left the node while it was down or hovering; not passed on to the parent. */
  MOUSE_OUT: 'mouseout',
  CLICK: 'click',
  /** Another finger lands while the first one is still down; all else that it does is not told. */
  FURTHER_DOWN: 'furtherdown',
  RESIZE: 'resize',
  VISIBLE_CHANGED: 'visiblechanged',
  ADDED: 'added',
  REMOVED: 'removed',
  DESTROYED: 'destroyed',
  LOADED: 'loaded',
  COMPLETE: 'complete',
  ERROR: 'error',
  STOPPED: 'stopped',
  INPUT: 'input',
  FOCUS: 'focus',
  BLUR: 'blur',
  /** Stage only. */
  KEY_DOWN: 'keydown',
  KEY_UP: 'keyup',
  VISIBILITY_CHANGE: 'visibilitychange',
} as const

export const POINTER_EVENTS: ReadonlySet<string> = new Set([
  NodeEvent.MOUSE_DOWN,
  NodeEvent.MOUSE_MOVE,
  NodeEvent.MOUSE_UP,
  NodeEvent.MOUSE_OUT,
  NodeEvent.CLICK,
  NodeEvent.FURTHER_DOWN,
])
