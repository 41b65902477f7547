/*
 * Subscribes to the language in the shared `speech` store and passes it to the control kit's own
 * provider, so a change of language redraws both together.
 */
import type { ReactNode } from 'react'
import { useStore } from '@/core/store'
import { KitTextsProvider } from '@/core/ui'
import { isLanguage } from './languages'
import { speech } from './translations'

/** Lets the controls speak the language of the screens. */
export function TextsProvider({ children }: { children: ReactNode }) {
  const language = useStore(speech, (now) => now.language)
  // The store can hold a code that is not on the list, such as 'xx' taken from a profile; the kit
  // then gets 'pl'.
  return <KitTextsProvider language={isLanguage(language) ? language : 'pl'}>{children}</KitTextsProvider>
}
