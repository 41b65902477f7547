/*
 * Sets up the shared handling of platformCalls for bolt_food.
 */
import { platformCalls } from '../calls/takeCall'

export default platformCalls('bolt_food')
