/*
 * Holds the fixed words of the review templates in six languages and picks one by its place in a
 * tuple. The Polish words are not here: each caller of captionIn passes its own, and they are also
 * what remains when a language has no column.
 */
import type { FormLanguage } from './languages'

/** What the templates say by themselves. Each has its own Polish words; the other languages share theirs. */
const captions = {
  grade1: ['Bad', 'Schlecht', 'Mauvais', 'Mal', 'Погано', 'Špatné'],
  grade2: ['Could be better', 'Geht besser', 'Peut mieux faire', 'Mejorable', 'Могло бути краще', 'Mohlo být lepší'],
  grade3: ['Average', 'Durchschnittlich', 'Moyen', 'Normal', 'Посередньо', 'Průměrné'],
  grade4: ['Good', 'Gut', 'Bien', 'Bien', 'Добре', 'Dobré'],
  grade5: ['Great!', 'Großartig!', 'Excellent !', '¡Excelente!', 'Чудово!', 'Skvělé!'],
  onGoogle: [
    'Rate us on Google ↗',
    'Bei Google bewerten ↗',
    'Notez-nous sur Google ↗',
    'Valórenos en Google ↗',
    'Оцініть нас у Google ↗',
    'Ohodnoťte nás na Googlu ↗',
  ],
  noGoogle: [
    'Google is not available.',
    'Google ist nicht verfügbar.',
    'Google n’est pas disponible.',
    'Google no está disponible.',
    'Google недоступний.',
    'Google není dostupný.',
  ],
  or: ['or', 'oder', 'ou', 'o', 'або', 'nebo'],
  rated: [
    '{count} guests have rated us',
    '{count} Gäste haben uns bewertet',
    '{count} clients nous ont notés',
    '{count} clientes nos han valorado',
    'Нас оцінили вже {count} гостей',
    'Ohodnotilo nás už {count} hostů',
  ],
  tapStar: [
    'Tap a star to go on',
    'Tippen Sie auf einen Stern',
    'Touchez une étoile pour continuer',
    'Toque una estrella para seguir',
    'Торкніться зірки, щоб продовжити',
    'Klepněte na hvězdičku',
  ],
  step1: ['Rating', 'Bewertung', 'Note', 'Nota', 'Оцінка', 'Hodnocení'],
  step2: ['Review', 'Meinung', 'Avis', 'Opinión', 'Відгук', 'Recenze'],
  step3: ['Done', 'Fertig', 'Terminé', 'Listo', 'Готово', 'Hotovo'],
  quick: [
    'A Google review takes less than 30 seconds',
    'Eine Google-Bewertung dauert keine 30 Sekunden',
    'Un avis Google prend moins de 30 secondes',
    'Una reseña en Google lleva menos de 30 segundos',
    'Відгук у Google займає менше 30 секунд',
    'Recenze na Googlu zabere méně než 30 sekund',
  ],
  safe: [
    'Your details are safe and will not be shared',
    'Ihre Daten sind sicher und werden nicht weitergegeben',
    'Vos données sont en sécurité et ne seront pas partagées',
    'Sus datos están seguros y no se compartirán',
    'Ваші дані в безпеці й не передаються іншим',
    'Vaše údaje jsou v bezpečí a nebudou sdíleny',
  ],
  privacy: [
    'Data protection',
    'Datenschutz',
    'Protection des données',
    'Protección de datos',
    'Захист даних',
    'Ochrana údajů',
  ],
  rating: ['Rating', 'Bewertung', 'Note', 'Valoración', 'Оцінка', 'Hodnocení'],
  languages: ['Language', 'Sprache', 'Langue', 'Idioma', 'Мова', 'Jazyk'],
} satisfies Record<string, [string, string, string, string, string, string]>

/**
 * The table is checked with satisfies and not given a Record type, so its keys stay known one by
 * one and a misspelt caption fails to compile. The same check demands exactly six words per
 * caption.
 */
export type Caption = keyof typeof captions

/**
 * Gives the column of each language in the tuples above, so both must change together: swapping
 * two codes here would show German words to French guests without any type error. For example,
 * 'uk' is at index 4, which makes grade4 'Добре'. Polish is left out on purpose of the lookup:
 * indexOf then gives -1, the tuple has nothing there, and captionIn returns the Polish words it
 * was handed. A new language missing here would fall back to Polish in the same way.
 */
const order: FormLanguage[] = ['en', 'de', 'fr', 'es', 'uk', 'cs']

/** The words in a guest's language; in Polish those that the template gives. */
export const captionIn = (language: FormLanguage, caption: Caption, polish: string): string =>
  captions[caption][order.indexOf(language)] ?? polish
