import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from './db'

/** Parts are shown by their pictures; where words are needed, they go by their kind. */
const ANY_PART = 'item_db.25'

/** What an item is called in the player's language. A row's `name` is for the developers. */
export const itemName = (itemId: string): string => mgrI18n.getText(db.get_item_db(itemId)?.tlite || ANY_PART)
