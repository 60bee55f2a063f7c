/**
 * The marked points of the face where drops and marks can sit, in face millimetres (x to her left, y up). They lie more
 * than 3 cm apart on the finished head, and the x axis of each node points out of the skin.
 */
export const FACE_POINTS: Record<string, [x: number, y: number]> = {
  doudou_bizi01: [0, -18],
  doudou_bizi02: [-14, -40],
  doudou_bizi03: [14, -40],
  doudou_etou01: [-52, 50],
  doudou_etou02: [-26, 58],
  doudou_etou03: [0, 64],
  doudou_etou04: [26, 58],
  doudou_etou05: [52, 50],
  doudou_meigong01: [0, 34],
  doudou_meigong02: [0, 8],
  doudou_youtaiyangxue01: [-68, 26],
  doudou_youtaiyangxue02: [-76, -2],
  doudou_zuotaiyangxue01: [68, 26],
  doudou_zuotaiyangxue02: [76, -2],
  doudou_zuolianjia01: [40, -38],
  doudou_youlianjia01: [-40, -38],
  doudou_zuolianjia02: [66, -34],
  doudou_youlianjia02: [-66, -34],
  doudou_xiaba01: [0, -84],
  doudou_xiaba02: [-28, -70],
  doudou_xiaba03: [28, -70],
}
