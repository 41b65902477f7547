import { format } from 'date-fns'
import { pl } from 'date-fns/locale'

/** "05 mar 2026, 14:07" */
export const formatImportDate = (instant: string) => format(new Date(instant), 'dd MMM yyyy, HH:mm', { locale: pl })
