import { group, image } from '../../compose'

export default group({}, [image('', { name: 'cc_icon', width: 68, height: 68 })])
