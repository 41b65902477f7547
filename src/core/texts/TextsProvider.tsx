import type { ReactNode } from 'react'
import { useTranslation } from 'react-i18next'
import { KitTextsProvider } from '@/core/ui'
import { isLanguage } from './languages'

/** Lets the controls speak the language of the screens. */
export function TextsProvider({ children }: { children: ReactNode }) {
  const { language } = useTranslation().i18n
  return <KitTextsProvider language={isLanguage(language) ? language : 'pl'}>{children}</KitTextsProvider>
}
