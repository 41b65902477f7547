import { read, TALK_KEY } from './keeping'

const launcher = document.querySelector<HTMLAnchorElement>('.s-chat-open')!

function open(isByHand: boolean): void {
  launcher.setAttribute('aria-busy', 'true')
  import('./panel')
    .then(
      ({ openChat }) => openChat(launcher, isByHand),
      // the chat could not be fetched: the link itself leads to the contact form
      () => isByHand && window.location.assign(launcher.href),
    )
    .finally(() => launcher.removeAttribute('aria-busy'))
}

launcher.addEventListener('click', (event) => {
  event.preventDefault()
  open(true)
})

// it was open on the page before
if (read(TALK_KEY)?.includes('"isOpen":true')) open(false)
