import { advertCard } from '../compose'

export default advertCard('advert')
