/*
 * Embeds a film when playerOf knows a player for its address, and otherwise shows a notice, with a
 * link where one can be given.
 */
import { useLanguage } from '@/core/texts'
import { Alert, ButtonLink } from '@/core/ui'
import { playerOf } from './films'
import './lesson.css'

/** Plays a film in its place, or says where it plays. */
export function LessonFilm({ address, title }: { address: string; title: string }) {
  const { t } = useLanguage()
  const player = playerOf(address)
  if (player)
    return (
      <iframe
        className="k-lesson__film"
        title={title}
        src={player.src}
        allow={player.allow}
        allowFullScreen
        referrerPolicy="strict-origin-when-cross-origin"
      />
    )
  // Only http and https addresses become a link, in either case of letters; anything else, such as
  // a bare file name, gets the notice alone.
  const isPage = /^https?:\/\//i.test(address)
  return (
    <Alert>
      <p>{t('trainings.unsupportedVideoFormat')}</p>
      {isPage && (
        <ButtonLink href={address} target="_blank" rel="noopener noreferrer">
          {t('trainings.openInNewWindow')}
        </ButtonLink>
      )}
    </Alert>
  )
}
