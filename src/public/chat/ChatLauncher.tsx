import { MessageCircle } from 'lucide-react'
import { PageScript } from '../frame/files'
import { IfSet } from '../frame/IfSet'

const paths = ['/', '/blog', '/kontakt', '/dokumentacja', '/faq']

export const isChatOffered = (path: string) => paths.includes(path) || /^\/(blog|dokumentacja)\//.test(path)

/** Opens the chat, which is loaded then. Without scripts it leads to the contact form. */
export const ChatLauncher = () => (
  <a className="k-btn s-chat-open" href="/kontakt#napisz" aria-label="Otwórz chat sprzedażowy">
    <PageScript file="chat/launcher.script.ts" />
    <MessageCircle aria-hidden />
    <span data-long>Doradca Kelmora</span>
    <span data-short>Czat</span>
    <IfSet names="SALES_ASSISTANT">
      <small>ONLINE</small>
    </IfSet>
  </a>
)
