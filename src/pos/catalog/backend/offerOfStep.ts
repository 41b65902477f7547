export { offerOfStep } from '../sets/stepOffer'
