import { platformCalls } from '../calls/takeCall'
import { hearStatus } from '../connection/hearStatus'

export default platformCalls('hubrise', hearStatus)
