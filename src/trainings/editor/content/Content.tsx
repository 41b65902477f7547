/*
 * Shows the outline of a training beside one open lesson, and lets the search parameters of the
 * address decide which lesson that is. Opening, closing and adding change those parameters; the
 * module and the lesson are then looked up from them in the loaded modules. A new lesson has no id
 * to look up, so its address names the module as well. The module dialog hangs on local state
 * instead, and is rendered next to the empty state as well as the outline, so that the first
 * module can be added too.
 */
import { BookOpen, Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useSearchParams } from 'react-router'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { useUnsentIsRead } from '@/core/unsent'
import { Button, confirm, EmptyState, IconButton, Loaded, SkeletonLines, Split } from '@/core/ui'
import { type Lesson, type Module, useModules, useRemove } from '../useTraining'
import { TrainingModuleDialog } from './TrainingModuleDialog'
import { NewLesson, OpenLesson } from './OpenLesson'
import { Outline } from './Outline'
import './content.css'

const NEW = 'new'

/** The modules, and beside them the lesson that is being written. Its address survives a reload. */
export function Content({ trainingId }: { trainingId: string }) {
  const { t } = useLanguage()
  const found = useModules(trainingId)
  const { canCreate, canEdit, canDelete } = useModulePermissions('trainings')
  const canAuthor = canCreate || canEdit
  const [address, setAddress] = useSearchParams()
  // Null keeps the module dialog closed, 'new' opens it for a module to be created, and a module
  // opens it for that one.
  const [edited, edit] = useState<Module | 'new' | null>(null)
  const removeLesson = useRemove('training_lessons', 'trainings.lessonDeleted')
  // The lesson forms take up their kept entries once, when they mount, so they must not be
  // rendered before this is true.
  const isRead = useUnsentIsRead()

  const lessonId = address.get('lesson')
  const modules = found.data ?? []
  const isNew = lessonId === NEW
  // A saved lesson is found by searching the modules for its id, a new one by the module in the
  // address. With an unknown id this stays undefined, and then no form for a new lesson is shown.
  const module = modules.find(({ id, lessons }) =>
    isNew ? id === address.get('module') : lessons.some((one) => one.id === lessonId),
  )
  const lesson = module?.lessons.find(({ id }) => id === lessonId)
  // Going from one open lesson to another replaces the history entry, so after opening A and then
  // B one step back leaves the lessons. The whole query is written anew, so other parameters in it
  // are dropped.
  const open = (moduleId: string, id: string = NEW) =>
    setAddress(id === NEW ? { lesson: NEW, module: moduleId } : { lesson: id }, { replace: lessonId !== null })
  const close = () => setAddress({}, { replace: true })
  const remove = async ({ id, title }: Lesson) => {
    const isSure = await confirm({
      title: t('trainings.confirmDeletion', { name: title }),
      text: t('trainings.confirmDeleteLesson'),
      action: t('trainings.deleteLesson'),
    })
    // The lesson is closed once its deletion has succeeded; if it fails, the lesson stays open.
    if (isSure) removeLesson.mutate(id, { onSuccess: close })
  }
  // One button serves the empty state and the head of the outline; it is primary while there is no
  // module yet.
  const addModule = canAuthor && (
    <Button variant={found.data?.length ? 'plain' : 'primary'} icon={Plus} onClick={() => edit('new')}>
      {t('trainings.addModule')}
    </Button>
  )
  return (
    <Loaded from={found}>
      {() => (
        <>
          {modules.length === 0 ? (
            <EmptyState icon={BookOpen} title={t('trainings.noModules')} action={addModule}>
              {t('trainings.noModulesDesc')}
            </EmptyState>
          ) : (
            <div className="k-course">
              <Split
                list={
                  <>
                    <header className="k-course__head">
                      <h2>{t('trainings.modulesAndLessons')}</h2>
                      {addModule}
                    </header>
                    <Outline
                      modules={modules}
                      current={module && { module: module.id, lesson: lessonId! }}
                      canAuthor={canAuthor}
                      onEdit={edit}
                      onOpen={open}
                    />
                  </>
                }
                title={
                  isNew
                    ? module && t('trainings.newLesson')
                    : lessonId && (canEdit ? t('trainings.editLesson') : lesson?.title)
                }
                tools={
                  lesson &&
                  canDelete && (
                    <IconButton icon={Trash2} label={t('trainings.deleteLesson')} onClick={() => void remove(lesson)} />
                  )
                }
                onClose={close}
                empty={
                  <EmptyState icon={BookOpen} title={t('trainings.noLessonOpen')}>
                    {t('trainings.lessonDescription')}
                  </EmptyState>
                }
              >
                {!isRead ? (
                  <SkeletonLines />
                ) : !isNew ? (
                  lessonId && <OpenLesson key={lessonId} trainingId={trainingId} id={lessonId} canEdit={canEdit} />
                ) : (
                  module && (
                    <NewLesson
                      key={module.id}
                      trainingId={trainingId}
                      moduleId={module.id}
                      onCancel={close}
                      onAdded={(id) => open(module.id, id)}
                    />
                  )
                )}
              </Split>
            </div>
          )}
          <TrainingModuleDialog trainingId={trainingId} module={edited} onClose={() => edit(null)} />
        </>
      )}
    </Loaded>
  )
}
