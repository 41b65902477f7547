/*
 * Takes stored contents that no row names any more off the disk, once an hour.
 */
import { job } from '../../jobs/job'
import { removeLeftovers } from '../store'

export default job({ everyMinutes: 60, isFinal: true, work: ({ backend }) => removeLeftovers(backend) })
