import { preparedDatabase } from './database'

/** Before the first test: otherwise each of the first files would wait for the same database to be made. */
export default async (): Promise<void> => {
  await preparedDatabase()
}
