import { platformManager } from '../platformManager'

export default platformManager('bolt_food')
