/*
 * Letters the destiny test with a menu button, a stamp and two headings. The headings share width
 * and size, so both pictures are 280 by 37 and differ only in their words and the colour of their
 * outline.
 */
import { ink, mintRim } from '../../draw/colors'
import { menu, stamp } from '../art'
import { heading } from '../heading'
import type { LetteredSheet } from '../LetteredSheet'

export const scale = 1.5

/** Words of the destiny test. */
export default {
  pnl_common_02: [menu('ball'), '命运预览 | Fairies | Para peri | Fadas | Tiên nữ'],
  pnl_contract_01: [stamp('#7E57D1'), '未测出 | Not met | Belum | Oculta | Chưa gặp'],
  pnl_role_test_01: [
    heading(280, 22, mintRim),
    '命运密码已就绪 | The password is ready | Sandi sudah siap | A senha está pronta | Mật mã đã sẵn sàng',
  ],
  pnl_role_test_02: [
    heading(280, 22, ink),
    '命运密码 | Fate password | Sandi takdir | Senha do destino | Mật mã định mệnh',
  ],
} satisfies LetteredSheet
