/*
 * Labels a table by name, or by number: "12" gives "Stolik: #12".
 */
import type { QRMenuTable } from '../records'

export const tableName = ({ name, number }: QRMenuTable) => `Stolik: ${name || `#${number}`}`
