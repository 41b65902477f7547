import { read, TALK_KEY } from './keeping'

const launcher = document.querySelector<HTMLAnchorElement>('.s-chat-open')!

const open = (isByHand: boolean) =>
  import('./panel').then(
    ({ openChat }) => openChat(launcher, isByHand),
    // the chat could not be fetched: the link itself leads to the contact form
    () => isByHand && window.location.assign(launcher.href),
  )

launcher.addEventListener('click', (event) => {
  event.preventDefault()
  void open(true)
})

// it was open on the page before
if (read(TALK_KEY)?.includes('"isOpen":true')) void open(false)
