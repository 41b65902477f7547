/*
 * Lists the sample tasks by due day, written day first, so as texts '01.08' would sort before
 * '29.07'.
 */
import { lipowa, rynek, wodna } from './company'

export const tasks = [
  { id: 'oven', title: 'Umów przegląd pieca przed sezonem', status: 'W trakcie', branch: lipowa.name, due: '29.07' },
  { id: 'garden', title: 'Zamów parasole do ogródka', status: 'Do zrobienia', branch: rynek.name, due: '31.07' },
  { id: 'menu', title: 'Sprawdź ceny w menu na sierpień', status: 'Do zrobienia', branch: wodna.name, due: '01.08' },
]
