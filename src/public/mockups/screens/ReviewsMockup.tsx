/*
 * Draws a static screen of Google reviews: a heading with totals, four figures and a list of
 * opinions. Each opinion takes one of two shapes, depending on whether it holds a reply. The
 * totals come from the month's summary, not from counting the reviews listed.
 */
import { Check, MapPin, MessageSquareText, Reply, UserCheck } from 'lucide-react'
import { Button } from '@/core/ui/buttons/Button'
import { counted } from '@/core/ui/counted'
import { Stars } from '@/core/ui/figures/Bars'
import { Avatar, AvatarFallback, Figures, Stat } from '@/core/ui/layout/Section'
import { Badge } from '@/core/ui/messages/Messages'
import { formatWhole, written } from '@/core/ui/numbers'
import { MockupShell } from '../MockupShell'
import { ChoiceBox, ScreenHead } from '../parts'
import { reviewMonth, reviews, waitingReviews } from '../world/reviews'
import { writtenDay } from '../world/time'

/**
 * Follows the data, so a field added to the reviews is available to Opinion without a second
 * declaration.
 */
type Review = (typeof reviews)[number]

/**
 * Formatted once with exactly one decimal, so the heading and the first figure cannot disagree.
 */
const mean = written(reviewMonth.mean, 1, 1)

/**
 * Expects whole stars: 5 and 4 are good, 3 waits, 2 and 1 are wrong. The middle case is an exact
 * match, so a fraction such as 3.5 would not reach it.
 */
const toneOf = (rating: number) => {
  if (rating >= 4) return 'good'
  return rating === 3 ? 'wait' : 'wrong'
}

/**
 * The reply decides twice, for the badge in the header and for the block at the end, and an empty
 * string counts as no reply. The answer is dated with the review's own day. Without the today flag
 * a review is labelled as yesterday's, so the list should hold only those two days.
 */
const Opinion = ({ name, rating, date, clock, today, branch, shift, text, reply }: Review) => (
  <li>
    <Avatar>
      <AvatarFallback>{name[0]}</AvatarFallback>
    </Avatar>
    <header>
      <h2>{name}</h2>
      <Stars value={rating} hideFigure />
      <b data-tone={toneOf(rating)}>{rating}/5</b>
      {reply ? <Badge icon={Check}>Odpowiedziano</Badge> : <Badge tone="wait">Czeka na odpowiedź</Badge>}
    </header>
    <p className="k-soft">
      {writtenDay(date)}, {clock} <b>{today ? 'DZIŚ' : 'WCZORAJ'}</b> | <Badge icon={MapPin}>{branch}</Badge>
    </p>
    <blockquote>{text}</blockquote>
    <Badge icon={UserCheck}>Zmiana: {shift.join(', ')}</Badge>
    {reply ? (
      <div className="s-mockup__reply">
        <b>Twoja odpowiedź</b> <small>{writtenDay(date)}</small>
        <p>{reply}</p>
      </div>
    ) : (
      <Button icon={Reply}>Odpowiedz na opinię</Button>
    )}
  </li>
)

/**
 * 'Lipcu' is July in the case Polish grammar needs here, written by hand, so it does not follow
 * the month constants. Reviews are keyed by name, so one person may appear once.
 */
export const ReviewsMockup = () => (
  <MockupShell active="Opinie Google">
    <ScreenHead
      title="Opinie Google"
      note={[
        counted(reviewMonth.listings, 'wizytówka|wizytówki|wizytówek'),
        counted(reviewMonth.total, 'opinia|opinie|opinii'),
        `średnia ${mean}`,
      ].join(' · ')}
    >
      <ChoiceBox>Wszystkie lokale</ChoiceBox>
      <Button icon={MessageSquareText}>Szablony odpowiedzi</Button>
    </ScreenHead>
    <Figures>
      <Stat label="Średnia ocena" value={mean} />
      <Stat label="Opinii w lipcu" value={formatWhole(reviewMonth.count)} />
      <Stat label="Bez odpowiedzi" value={waitingReviews} />
      <Stat label="Średni czas odpowiedzi" value={reviewMonth.answeredIn} />
    </Figures>
    <ul className="s-mockup__reviews">
      {reviews.map((review) => (
        <Opinion key={review.name} {...review} />
      ))}
    </ul>
  </MockupShell>
)
