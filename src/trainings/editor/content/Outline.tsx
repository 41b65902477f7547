/*
 * Lists the modules with their lessons and lets each module be folded on its own. Which modules
 * are unfolded is state kept here, while the current lesson comes from the parent. Opening a
 * lesson, adding one and editing a module are passed up through callbacks; deleting a module is
 * confirmed and carried out in its menu.
 */
import { Pencil, Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { ActionMenu, confirm, DropdownMenuItem } from '@/core/ui'
import { useHasUnsent } from '@/core/unsent'
import { type Lesson, type Module, useRemove } from '../useTraining'
import { lessonIcons, subjectOf } from './lesson'

/** A closed module still says how much it holds. */
export function Outline({
  modules,
  current,
  canAuthor,
  onEdit,
  onOpen,
}: {
  modules: Module[]
  /**
   * While a lesson is being added, its lesson is 'new' instead of an id, and the row with the add
   * button is marked.
   */
  current: { module: string; lesson: string } | undefined
  canAuthor: boolean
  onEdit: (module: Module) => void
  /**
   * Without a lesson id the parent starts a new lesson in the module.
   */
  onOpen: (moduleId: string, lessonId?: string) => void
}) {
  const { t } = useLanguage()
  // Starts with the module of the current lesson unfolded, or with none. This runs once, so a
  // later change of the current lesson unfolds nothing by itself.
  const [expanded, setExpanded] = useState<ReadonlySet<string>>(() => new Set(current && [current.module]))
  // Flips the module unless told which way to turn it. A new Set is built each time because React
  // skips an update that returns the same object; an id that is added twice is still held once.
  const turn = (id: string, to = !expanded.has(id)) =>
    setExpanded((before) => new Set(to ? [...before, id] : [...before].filter((one) => one !== id)))
  // Passes true so that a module already open is not folded. One that was closed unfolds, and the
  // marked row of the new lesson comes into view.
  const add = (id: string) => {
    turn(id, true)
    onOpen(id)
  }
  return (
    <ol className="k-outline">
      {modules.map((module, place) => {
        const isOpen = expanded.has(module.id)
        return (
          <li key={module.id} data-open={isOpen || undefined}>
            <ModuleHead module={module} place={place} isOpen={isOpen} onTurn={() => turn(module.id)}>
              <ModuleMenu module={module} canAuthor={canAuthor} onEdit={onEdit} onAdd={() => add(module.id)} />
            </ModuleHead>
            {isOpen && (
              <ul>
                {module.lessons.map((lesson) => (
                  <LessonRow
                    key={lesson.id}
                    lesson={lesson}
                    isCurrent={lesson.id === current?.lesson}
                    onOpen={() => onOpen(module.id, lesson.id)}
                  />
                ))}
                {!module.lessons.length && <li className="k-outline__none">{t('trainings.noLessonsInModule')}</li>}
                {canAuthor && (
                  <li data-selected={current?.module === module.id && current.lesson === 'new' ? '' : undefined}>
                    <button type="button" className="k-outline__add" onClick={() => add(module.id)}>
                      <Plus aria-hidden />
                      <span>{t(module.lessons.length ? 'trainings.addLesson' : 'trainings.addFirstLesson')}</span>
                    </button>
                  </li>
                )}
              </ul>
            )}
          </li>
        )
      })}
    </ol>
  )
}

/**
 * The menu comes in as children and stands beside the button, not inside it, so using the menu
 * does not fold the module.
 */
function ModuleHead({
  module: { title, description, lessons },
  place,
  isOpen,
  onTurn,
  children,
}: {
  module: Module
  place: number
  isOpen: boolean
  onTurn: () => void
  children: React.ReactNode
}) {
  const { t, count } = useLanguage()
  // Lessons of 5, 10 and 7 minutes give 22, and a module without lessons gives 0.
  const minutes = lessons.reduce((sum, { duration_minutes }) => sum + duration_minutes, 0)
  return (
    <header>
      <button type="button" aria-expanded={isOpen} onClick={onTurn}>
        <i>{place + 1}</i>
        <b>{title}</b>
        {description && <span>{description}</span>}
        <span>
          {count(lessons.length, 'trainings.sum.lessons')}, {minutes} {t('trainings.min')}
        </span>
      </button>
      {children}
    </header>
  )
}

/**
 * Editing and adding depend on canAuthor, deleting on a permission of its own. Somebody may
 * therefore see one part of the menu without the other, and with neither right there is no menu.
 */
function ModuleMenu({
  module,
  canAuthor,
  onEdit,
  onAdd,
}: {
  module: Module
  canAuthor: boolean
  onEdit: (module: Module) => void
  onAdd: () => void
}) {
  const { t } = useLanguage()
  const { canDelete } = useModulePermissions('trainings')
  const remove = useRemove('training_modules', 'trainings.moduleDeleted')
  const ask = async () => {
    const isSure = await confirm({
      title: t('trainings.confirmDeletion', { name: module.title }),
      text: t('trainings.confirmDeleteModule'),
      action: t('trainings.deleteModule'),
    })
    if (isSure) remove.mutate(module.id)
  }
  if (!canAuthor && !canDelete) return null
  return (
    <ActionMenu>
      {canAuthor && (
        <DropdownMenuItem icon={Pencil} onClick={() => onEdit(module)}>
          {t('trainings.edit')}
        </DropdownMenuItem>
      )}
      {canAuthor && (
        <DropdownMenuItem icon={Plus} onClick={onAdd}>
          {t('trainings.addLesson')}
        </DropdownMenuItem>
      )}
      {canDelete && (
        <DropdownMenuItem icon={Trash2} danger onClick={() => void ask()}>
          {t('trainings.delete')}
        </DropdownMenuItem>
      )}
    </ActionMenu>
  )
}

function LessonRow({ lesson, isCurrent, onOpen }: { lesson: Lesson; isCurrent: boolean; onOpen: () => void }) {
  const { t } = useLanguage()
  const Icon = lessonIcons[lesson.content_type]
  // The subject has to be built as the lesson form builds it, or the row would miss what that form
  // keeps. While something is unsaved, the mark takes the place of the minutes.
  const isUnsaved = useHasUnsent([subjectOf(lesson.id)])
  return (
    <li data-selected={isCurrent ? '' : undefined}>
      <button type="button" aria-current={isCurrent || undefined} onClick={onOpen}>
        <Icon aria-hidden />
        <span>{lesson.title}</span>
        <em>{isUnsaved ? t('trainings.unsaved') : `${lesson.duration_minutes} ${t('trainings.min')}`}</em>
      </button>
    </li>
  )
}
