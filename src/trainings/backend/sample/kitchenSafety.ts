/*
 * Holds the content of the sample training: files, modules with their lessons, and quiz questions.
 * The sample turns these plain arrays into rows, and the place of an entry in its array becomes
 * its order. Lessons refer to files by their key, either as the picture or as a word in braces
 * within the text. Some numbers elsewhere in the sample depend on this content, so reordering or
 * adding entries can make its progress and scores disagree.
 */
import { boards, extinguisher, lidOnFire } from './pictures'

/**
 * A lesson as it is written here; ids, order and the type of content are added when it is
 * inserted.
 */
interface SampleLesson {
  title: string
  /**
   * Becomes the lesson's duration_minutes.
   */
  minutes: number
  /** `{lid}` and the like stand for the paths of pictures and files */
  text: string
  /**
   * Makes the lesson an image lesson and fills its content_url; without it the lesson is plain
   * text. Being a key of files, a misspelt word fails the type check, which a word in braces
   * inside the text does not.
   */
  picture?: keyof typeof files
}

/**
 * Each key is the word that lessons use, so it may hold only letters, digits and underscores, or
 * the pattern that fills in the braces would pass it by. The name is the end of the storage path,
 * after the organization and the training, and may contain a folder, as that of plan does.
 */
export const files = {
  lid: { name: '1767000000001-k3v9.svg', content: lidOnFire },
  extinguisher: { name: '1767000000002-p8d1.svg', content: extinguisher },
  boards: { name: '1767000000003-x5m2.svg', content: boards },
  plan: {
    name: 'files/1767000000004-w7c4.txt',
    content: new Blob(
      [
        'Plan ewakuacji\n\n1. Wyłącz palniki i zamknij gaz przy tylnych drzwiach.\n2. Wyjdź przez zaplecze, nie przez salę.\n3. Zbiórka przy śmietniku na podwórku. Kierownik liczy ludzi.\n4. Zadzwoń pod 112.\n',
      ],
      { type: 'text/plain;charset=utf-8' },
    ),
  },
}

/**
 * Six lessons in three modules. The cook's progress covers the first two of the whole list, which
 * here is exactly the first module; a lesson put in front would shift that.
 */
export const modules: { title: string; text?: string; lessons: SampleLesson[] }[] = [
  {
    title: 'Zanim wejdziesz do kuchni',
    text: 'Ręce, ubranie i pierwsze pięć minut zmiany.',
    lessons: [
      {
        title: 'Ręce i ubranie',
        minutes: 3,
        text: '<p>Zdejmij pierścionki i zegarek. Włosy schowaj pod czapkę.</p><h2>Myj ręce</h2><ul><li><p>na początku zmiany i po każdej przerwie,</p></li><li><p>po surowym mięsie, jajkach i rybach,</p></li><li><p>po wyniesieniu śmieci.</p></li></ul><p>Trzydzieści sekund, ciepła woda, na koniec papierowy ręcznik.</p>',
      },
      {
        title: 'Buty i mokra podłoga',
        minutes: 2,
        text: '<p>Najwięcej wypadków w kuchni to upadki. Noś buty z antypoślizgową podeszwą, a rozlany olej <strong>najpierw zasyp solą</strong>, potem zetrzyj.</p><p>Idąc za czyimiś plecami, mów głośno: „Za tobą”.</p>',
      },
    ],
  },
  {
    title: 'Ogień i gorące',
    lessons: [
      {
        title: 'Gdy zapali się olej',
        minutes: 4,
        picture: 'lid',
        text: '<p>Olej zapala się sam, gdy jest za gorący. Masz wtedy kilkanaście sekund i cztery ruchy:</p><ol><li><p>Wyłącz palnik albo frytownicę.</p></li><li><p>Wsuń pokrywkę od siebie, nisko nad patelnią. Nie kładź jej z góry.</p></li><li><p>Zostaw wszystko przykryte na <mark>20 minut</mark>. Olej zapala się drugi raz, gdy dostanie powietrze.</p></li><li><p>Zawołaj kierownika zmiany.</p></li></ol><blockquote><p>Nigdy nie lej wody. Zamienia się w parę i wyrzuca płonący olej aż pod sufit.</p></blockquote><h3>Gdy ogień wyjdzie poza patelnię</h3><p>Nie gaś sam. Zamknij gaz przy tylnych drzwiach, wyprowadź ludzi i zadzwoń pod 112.</p><p><a href="{plan}" target="_blank" data-file="true">Plan ewakuacji.txt</a></p>',
      },
      {
        title: 'Gaśnica i koc',
        minutes: 5,
        text: '<p>Koc gaśniczy wisi przy piecu, gaśnica do tłuszczu przy wyjściu na zaplecze.</p><img src="{extinguisher}"><ol><li><p>Wyrwij zawleczkę.</p></li><li><p>Stań dwa metry od ognia, plecami do drzwi.</p></li><li><p>Celuj w podstawę płomienia.</p></li></ol><p style="text-align: center"><strong>Użytą gaśnicę zawsze zgłoś kierownikowi.</strong></p>',
      },
    ],
  },
  {
    title: 'Czyste i brudne',
    lessons: [
      {
        title: 'Trzy deski',
        minutes: 3,
        picture: 'boards',
        text: '<p>Czerwona deska jest do mięsa, zielona do warzyw, niebieska do ryb. Każda ma swój nóż w tym samym kolorze.</p><p>Surowe mięso leży w lodówce <strong>najniżej</strong>, żeby nic z niego nie kapało.</p>',
      },
      {
        title: 'Temperatury, które trzeba znać',
        minutes: 3,
        text: '<p>Lodówka: do 4 °C. Zamrażarka: −18 °C. Kurczak w środku: co najmniej 75 °C.</p><hr><p>Danie, które czeka na podanie, trzyma 63 °C albo więcej. Zimniejsze po dwóch godzinach wyrzucamy.</p>',
      },
    ],
  },
]

/**
 * The last question needs at least one wrong answer, because the sample's quiz attempt picks one
 * for it.
 */
export const questions: {
  text: string
  /**
   * Decides how the right answer is recorded: multiple keeps every right id, the other two only
   * the first, so they should have exactly one.
   */
  type: 'single' | 'multiple' | 'true_false'
  /**
   * Counts as 1 when left out, which makes 5 points in all for the four questions.
   */
  points?: number
  /**
   * Stored as the question's explanation.
   */
  why?: string
  /**
   * A missing second element means wrong, and the type admits no explicit false.
   */
  answers: [text: string, isRight?: true][]
}[] = [
  {
    text: 'Olej na patelni zaczął się palić. Co robisz najpierw?',
    type: 'single',
    points: 2,
    why: 'Bez ognia pod spodem olej przestaje się nagrzewać. Dopiero wtedy przykrywasz patelnię.',
    answers: [['Wyłączam palnik', true], ['Leję wodę'], ['Wynoszę patelnię na dwór'], ['Otwieram okno']],
  },
  {
    text: 'Po czym trzeba umyć ręce?',
    type: 'multiple',
    answers: [
      ['Po surowym mięsie', true],
      ['Po przerwie', true],
      ['Po wyniesieniu śmieci', true],
      ['Po założeniu czapki'],
    ],
  },
  {
    text: 'Surowe mięso leży w lodówce na najwyższej półce.',
    type: 'true_false',
    why: 'Leży najniżej, żeby nic z niego nie kapało na inne jedzenie.',
    answers: [['Prawda'], ['Fałsz', true]],
  },
  {
    text: 'Ile stopni musi mieć kurczak w środku?',
    type: 'single',
    answers: [['55 °C'], ['63 °C'], ['75 °C', true]],
  },
]
