export {}

declare module '../../core/MsgHandler' {
  interface Messages {
    GUD_COMPLETE_KEY: string
    /** A screen no longer shows this node to guides. */
    GUIDE_NODE_GONE: string
    GUIDE_ALL_FINISH: void
    /** The play areas show off their games. */
    SHOW_YINDAO_EFFECT: void
  }
}
