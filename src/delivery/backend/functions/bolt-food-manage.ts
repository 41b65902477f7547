/*
 * Gives bolt_food the staff actions that platformManager builds.
 */
import { platformManager } from '../acts/platformManager'

export default platformManager('bolt_food')
