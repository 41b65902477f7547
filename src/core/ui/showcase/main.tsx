/*
 * Starts the showcase in the `root` element of its page, inside the providers of texts and
 * tooltips. The hosts for toasts and confirmations stand beside the router, so a change of route
 * leaves them mounted.
 */
import '../styles.css'
import { StrictMode } from 'react'
import { createRoot } from 'react-dom/client'
import { HashRouter } from 'react-router'
import { ConfirmHost, KitTextsProvider, NotifyToaster, Toaster, TooltipProvider, type KitLanguage } from '..'
import { Showcase } from './Showcase'
import './showcase.css'

/**
 * `location.search` ends before the hash, so the language goes ahead of the route:
 * `?language=pl#/`.
 */
const language = (new URLSearchParams(location.search).get('language') ?? 'pl') as KitLanguage

createRoot(document.getElementById('root')!).render(
  <StrictMode>
    <KitTextsProvider language={language}>
      <TooltipProvider>
        <HashRouter>
          <Showcase />
        </HashRouter>
        <Toaster />
        <NotifyToaster />
        <ConfirmHost />
      </TooltipProvider>
    </KitTextsProvider>
  </StrictMode>,
)
