export { testDatabase as memoryDatabase } from './database'
