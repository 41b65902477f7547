/*
 * Runs the screen that faces the guest, from pairing it with a till to showing what the till
 * sends. The address holds organization, branch, user and secret; as long as branch, secret or
 * user is missing, the set-up is shown instead of the display. Once paired, Display listens for
 * messages and passes them to the nextMode reducer, whose state Stage turns into thanks, a bill or
 * the idle view. The thanks end through a timer that sends "thanked" into the same reducer.
 */
import { Settings } from 'lucide-react'
import { useEffect, useReducer, useState } from 'react'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import {
  leaveOut,
  Dialog,
  DialogContent,
  DialogHeader,
  DialogTitle,
  FullscreenButton,
  IconButton,
  useWholeWindow,
} from '@/core/ui'
import { useDisplaySecret } from '../customerDisplay/displaySecret'
import { stageStyle } from '../customerDisplay/displayThemes'
import { useCustomerDisplayBroadcast } from '../customerDisplay/useCustomerDisplayBroadcast'
import { SetUp } from '../SetUp'
import { useAddressValues, useDisplayPlaces } from '../useDisplayPlaces'
import { useNightlyRenewal } from '@/core/version'
import { type DisplayMode, nextMode } from './displayMode'
import { OrderView } from './OrderView'
import { type Paired, Pairing, SHARED } from './Pairing'
import { Slides } from './Slides'
import './stage.css'
import { useSecondScreen } from './useSecondScreen'
import { hasWords, InfoPanel, LogoView, ThankYouView } from './views'

/**
 * Seconds for a slide and for the thanks where the settings give none; a stored 0 counts as none,
 * too, because of the "||" where they are used.
 */
const [SLIDE_S, THANKS_S] = [5, 5]

/**
 * Thanks and bill come first, so they appear even while the settings are still missing; only the
 * idle view depends on them.
 */
function Stage({ now, screen }: { now: DisplayMode; screen: ReturnType<typeof useSecondScreen> }) {
  const { setUp, logo, slides, isReadingFiles } = screen
  const seconds = setUp?.slide_duration_seconds || SLIDE_S
  if (now.mode === 'thank_you')
    return <ThankYouView text={setUp?.thank_you_text || 'Dziękujemy!'} orderNumber={now.orderNumber} />
  // The key on Slides makes it start again from the first file when the number of files changes.
  // With no slides the logo takes their place, and without a logo the bill stands alone.
  if (now.mode === 'active_order')
    return (
      <>
        {slides.length > 0 ? (
          <Slides key={slides.length} files={slides} secondsOf={() => seconds} fadeMs={400} />
        ) : (
          logo && (
            <div className="k-slides k-slides--logo">
              <img src={logo} alt="" onError={leaveOut} />
            </div>
          )
        )}
        <OrderView order={now} logo={logo} />
      </>
    )
  // The logo also bridges the time in which settings or files are still being read, so the word
  // about missing media does not flash up.
  if (!setUp || setUp.idle_mode === 'logo' || setUp.media.length === 0 || isReadingFiles)
    return <LogoView logo={logo} greeting={setUp?.greeting_text || 'Witamy!'} />
  return (
    <>
      <SlidesOrWord files={slides} seconds={seconds} />
      {setUp.idle_mode === 'slideshow_info' && hasWords(setUp) && <InfoPanel setUp={setUp} />}
    </>
  )
}

function SlidesOrWord({ files, seconds }: { files: Parameters<typeof Slides>[0]['files']; seconds: number }) {
  const { t } = useLanguage()
  // Slides picks its file by the remainder of a division by the number of files, so it must not be
  // given an empty list.
  if (files.length === 0) return <p className="k-stage__nothing">{t('secondScreen.noMedia')}</p>
  // A file's own seconds win over the general ones here, unlike beside a bill, where all slides
  // last equally long.
  return <Slides key={files.length} files={files} secondsOf={(file) => file.seconds ?? seconds} fadeMs={500} />
}

function Display({
  branchId,
  secret,
  userId,
  now,
  tell,
}: {
  branchId: string
  secret: string
  userId: string | null
  now: DisplayMode
  tell: (message: Parameters<typeof nextMode>[1]) => void
}) {
  const screen = useSecondScreen(branchId, secret)
  useCustomerDisplayBroadcast(branchId, 'receiver', userId, secret, tell)
  // The wait is read from the settings, so a change to it while the thanks are up starts the timer
  // afresh.
  const thanksSeconds = screen.setUp?.thank_you_duration_seconds || THANKS_S
  // A ping or an emptied bill returns the same state object and so leaves the timer running; a new
  // order replaces it, and the cleanup stops the timer.
  useEffect(() => {
    if (now.mode !== 'thank_you') return
    const timer = setTimeout(tell, thanksSeconds * 1000, 'thanked')
    return () => clearTimeout(timer)
  }, [now, thanksSeconds, tell])
  const { t } = useLanguage()
  // These exits stand below the hooks, which React needs to be called in the same order at every
  // render.
  if (screen.isRefused) return <SetUp title={t('secondScreen.title')} text={t('secondScreen.linkIsOver')} />
  if (screen.isOff) return <SetUp title={t('secondScreen.title')} text={t('secondScreen.isOff')} />
  return (
    <main className="k-stage" data-mode={now.mode} style={stageStyle(screen.setUp)}>
      <Stage now={now} screen={screen} />
    </main>
  )
}

/** Faces the guest at the till. Its address says which till it follows and holds the secret that opens it. */
export default function POSCustomerFacingDisplay() {
  useWholeWindow('guests')
  useNightlyRenewal()
  const { t } = useLanguage()
  const { user, loading } = useSignedIn()
  const [values, change] = useAddressValues()
  const [isSettingUp, setSettingUp] = useState(false)
  // Kept here and not in Display, because the tools below need the mode as well, and so that it
  // outlasts a moment without a secret, when Display is taken down.
  const [now, tell] = useReducer(nextMode, { mode: 'idle' })
  const paired: Paired = {
    organizationId: values.get('org'),
    branchId: values.get('branch'),
    userId: values.get('user'),
  }
  const { organizations } = useDisplayPlaces('cfd', null)

  const linkSecret = values.get('secret')
  // Only somebody signed in has the secret looked up; on any other device the one in the link has
  // to do.
  const readSecret = useDisplaySecret(user ? paired.branchId : null)
  // Runs after every render, but the comparison ends it as soon as the address holds the secret
  // that was read.
  useEffect(() => {
    if (readSecret && readSecret !== linkSecret) change({ secret: readSecret })
  })
  const secret = readSecret ?? linkSecret
  // whoever opens the link on a tablet cannot choose: it shows what all tills do
  const userId = paired.userId ?? (user || loading ? null : SHARED)

  // While the sign-in is still being checked nothing is drawn, or a user who is signed in would
  // briefly be told to sign in.
  if (!paired.branchId || !secret || !userId)
    return loading ? null : (
      <SetUp
        title={t('secondScreen.title')}
        text={t(
          user ? (organizations.length > 1 ? 'secondScreen.chooseAll' : 'secondScreen.choose') : 'secondScreen.signIn',
        )}
      >
        {user && <Pairing isFirst paired={paired} onChange={change} />}
      </SetUp>
    )
  // SHARED is only a value for the address and the choice; the receiver is given null instead.
  return (
    <>
      <Display
        branchId={paired.branchId}
        secret={secret}
        userId={userId === SHARED ? null : userId}
        now={now}
        tell={tell}
      />
      <div className="k-stage__tools" data-mode={now.mode}>
        <IconButton icon={Settings} label={t('secondScreen.settings')} onClick={() => setSettingUp(true)} />
        <FullscreenButton />
      </div>
      <Dialog open={isSettingUp} onOpenChange={setSettingUp}>
        <DialogContent closeOnOutsideClick>
          <DialogHeader>
            <DialogTitle>{t('secondScreen.settings')}</DialogTitle>
          </DialogHeader>
          {user ? <Pairing paired={{ ...paired, userId }} onChange={change} /> : <p>{t('secondScreen.signIn')}</p>}
        </DialogContent>
      </Dialog>
    </>
  )
}
