/*
 * Shows the posts of one set of credentials as cards and lets the user add, edit or delete them.
 * The query's rows go through FromGoogle to the cards, and each card hands its clicks back up. One
 * state value says whether the editor is open and for which post, and so whether saving creates or
 * updates. The editor works on a PostForm made from the row, never on the row itself.
 */
import { Pencil, Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { toPolishDay, writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, Button, confirm, EmptyState, IconButton, type Tone } from '@/core/ui'
import { FromGoogle } from '../FromGoogle'
import type { PostTopic } from '../listing'
import { OutsideLink } from '../OutsideLink'
import { EMPTY_POST_FORM, formOf, type Post } from './post'
import { PostEditorDialog, topicIcons } from './PostEditorDialog'
import { useBusinessPosts, useCreatePost, useDeletePost, useUpdatePost } from './usePosts'

/** News, events and offers in the listing. */
export function BusinessPostsTab({ credentialsId }: { credentialsId: string }) {
  const { t } = useLanguage()
  const found = useBusinessPosts(credentialsId)
  // The query and the three changes take the same credentialsId, and each change names this
  // query's key as the one to renew. So nothing here edits the list by hand after a change.
  const create = useCreatePost(credentialsId)
  const update = useUpdatePost(credentialsId)
  const remove = useDeletePost(credentialsId)
  // Null is closed, 'new' is an empty editor, and a post is that post being edited. The row is
  // kept as it stood at the click, so the update compares the form with what the user began from,
  // even if the list is renewed meanwhile.
  const [open, setOpen] = useState<Post | 'new' | null>(null)
  const close = () => setOpen(null)
  // Waits for the answer and starts the deletion on a yes alone. The deletion itself is not
  // awaited here; the list changes once its query is renewed.
  const ask = async (post: Post) => {
    const question = { title: t('googleProfile.post.deleteQuestion'), action: t('common.delete') }
    if (await confirm({ ...question, keep: t('common.cancel') })) remove.mutate(post)
  }
  // One button for two places: the empty state when there are no posts, and otherwise the top row.
  // While data is undefined, as on first loading, the length is not 0 either, so it stands in the
  // top row.
  const add = (
    <Button icon={Plus} onClick={() => setOpen('new')}>
      {t('googleProfile.post.add')}
    </Button>
  )
  return (
    <div className="k-listing">
      <div className="flex flex-wrap items-center justify-between gap-4 pb-4">
        <p className="k-help flex-[1_1_20rem]">{t('googleProfile.post.note')}</p>
        {found.data?.length !== 0 && add}
      </div>
      <FromGoogle from={found}>
        {(posts) =>
          posts.length === 0 ? (
            <EmptyState title={t('googleProfile.post.none')} action={add}>
              {t('googleProfile.post.noneHint')}
            </EmptyState>
          ) : (
            <ul>
              {posts.map((post) => (
                <PostCard key={post.id} post={post} onEdit={() => setOpen(post)} onDelete={() => void ask(post)} />
              ))}
            </ul>
          )
        }
      </FromGoogle>
      {open && (
        <PostEditorDialog
          initial={open === 'new' ? EMPTY_POST_FORM : formOf(open)}
          isPending={create.isPending || update.isPending}
          onSave={(form) => {
            // Closing hangs on success, so a save that fails leaves the dialog open with all that
            // was typed.
            if (open === 'new') create.mutate(form, { onSuccess: close })
            else update.mutate({ post: open, form }, { onSuccess: close })
          }}
          onClose={close}
        />
      )}
    </div>
  )
}

/**
 * Also serves as the list of states that the card tells apart: a state without an entry here is
 * shown as LIVE.
 */
const tones: Record<string, Tone | undefined> = { PROCESSING: 'wait', REJECTED: 'wrong' }

function PostCard({ post, onEdit, onDelete }: { post: Post; onEdit: () => void; onDelete: () => void }) {
  const { t, locale } = useLanguage()
  // The column may hold a topic that has no icon, which the first cast hides from the compiler.
  // The second cast brings the undefined back, so the header can leave out icon and name.
  const Icon = topicIcons[post.topic_type as PostTopic] as (typeof topicIcons)[PostTopic] | undefined
  // REJECTED keeps its name and gets the tone 'wrong'; null or a state not in tones becomes LIVE,
  // whose tone is undefined.
  const state = post.state && post.state in tones ? post.state : 'LIVE'
  const { event_start_date: start, event_end_date: end, call_to_action_type: button, call_to_action_url: url } = post
  // Set when the browser cannot load the picture, so that the card goes without it instead of
  // showing a broken image.
  const [isPhotoBroken, setPhotoBroken] = useState(false)
  return (
    <li className="k-post">
      <header>
        {Icon && (
          <b>
            <Icon aria-hidden /> {t('googleProfile.post', post.topic_type)}
          </b>
        )}
        <Badge tone={tones[state]}>{t('googleProfile.post.states', state)}</Badge>
        {post.create_time && (
          <span className="k-soft">{writeDay(toPolishDay(post.create_time), locale, { brief: true })}</span>
        )}
        <span className="ml-auto flex">
          <IconButton icon={Pencil} label={t('googleProfile.post.edit')} onClick={onEdit} />
          <IconButton icon={Trash2} label={t('common.delete')} onClick={onDelete} />
        </span>
      </header>
      {post.media_source_url && !isPhotoBroken && (
        <img src={post.media_source_url} alt="" loading="lazy" onError={() => setPhotoBroken(true)} />
      )}
      <div>
        <p className="line-clamp-3">{post.summary}</p>
        {post.event_title && (
          <p>
            📅 {post.event_title}
            {start && ` · ${writeDay(start, locale, { brief: true, year: false })}`}
            {end && ` – ${writeDay(end, locale, { brief: true })}`}
          </p>
        )}
        {button && (
          <p>
            {t('googleProfile.post.buttons', button)} {url && <OutsideLink to={url} />}
          </p>
        )}
      </div>
    </li>
  )
}
