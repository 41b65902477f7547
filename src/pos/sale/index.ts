export type { DepositItem } from './records/cartLine'
