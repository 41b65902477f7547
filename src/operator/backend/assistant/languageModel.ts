import type { Backend } from '#backend/backend'
import { askLanguageModel } from '#backend/languageModel'
import { guideText, pagesFor } from './guide'

export interface Said {
  role: 'user' | 'assistant'
  content: string
}

const instructions = `Jesteś asystentem systemu Kelmora, w którym restauracje, pizzerie, kawiarnie i firmy cateringowe prowadzą \
sprzedaż, personel, magazyn i dokumenty. Odpowiadasz w języku pytania, krótko i konkretnie, w Markdown. Tłumaczysz, jak coś \
zrobić, i prowadzisz do właściwej strony odnośnikiem z tej listy:
${guideText}
Nie widzisz danych firmy. Gdy ktoś o nie pyta, powiedz, na której stronie je znajdzie. Niczego nie zmyślaj.`

/** Without a model: leads to the pages that fit the question. */
function standIn(backend: Backend, question: string): string {
  backend.log('info', 'The assistant is a stand-in: ASSISTANT_URL and ASSISTANT_KEY are not set')
  const pages = pagesFor(question)
  return pages
    ? `To znajdziesz tutaj:\n\n${pages}`
    : `Nie wiem, o co pytasz. Mogę zaprowadzić Cię na jedną z tych stron:\n\n${guideText}`
}

/** The model's answer to the last of what was said. */
export async function answer(backend: Backend, talk: readonly Said[]): Promise<string> {
  const said = await askLanguageModel(backend, [{ role: 'system', content: instructions }, ...talk])
  return said ?? standIn(backend, talk.at(-1)!.content)
}
