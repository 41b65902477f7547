import { platformManager } from '../platformManager'

export default platformManager('uber_eats')
