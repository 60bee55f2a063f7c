import type { JumpInfoEntry, PayPoint } from '../channel/QXChannelInfo'

/** Prices are in hundredths of the currency unit. */
export const payPoints: Record<string, PayPoint> = {
  1: { proName: '少量金币', price: '600', payCode: 1 },
  2: { proName: '大量金币', price: '1800', payCode: 1 },
}

/** Ten games of the maker; the two icon sets show the same games in two styles. */
export function getJumps(iconSet: number): JumpInfoEntry[] {
  return Array.from({ length: 10 }, (_, at) => ({
    index: String(at + 1),
    id: `demo_game_${at + 1}`,
    url: `res/ui/pnl_chn/games${iconSet + 1}/${at + 1}.png`,
    bReceived: false,
    rewards: [[1, 10]],
  }))
}

export const nativeData = {
  title: '原生标题',
  desc: '原生内容',
  url: 'res/ui/pnl_chn/games1/1.png',
  targetTitle: '跳转说明',
}

function getRanked(place: number, score: number): string {
  return JSON.stringify({
    headUrl: `res/role/${place}_figure.webp`,
    nickName: `user_name_${place}`,
    userId: `userid_${place}`,
    score,
    videoId: `video_id_${place}`,
    selfFlag: false,
  })
}

/** Rank number to the JSON text of its entry. */
export const rankList = { 1: getRanked(1, 100), 2: getRanked(2, 95) }
