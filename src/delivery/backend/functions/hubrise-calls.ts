import { platformCalls } from '../calls/takeCall'

export default platformCalls('hubrise')
