// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * The empty export above makes this a module, so the block adds to the interfaces of the schema
 * module. In a file without any import or export it would declare that module itself instead of
 * extending it.
 */
declare module '@/core/client/schema' {
  interface Tables {
    training_answers: {
      row: {
        id: string
        organization_id: string
        question_id: string
        answer_text: string
        /**
         * The shape of the answers in get_training_questions leaves this column out, so whoever
         * takes a quiz gets only the id and the text.
         */
        is_correct: boolean
        order_index: number
      }
      secret: unknown
      /**
       * Columns that an insert may leave out although they cannot be null. Those not listed and
       * not nullable, here question_id and answer_text, must be given.
       */
      filled: 'id' | 'organization_id' | 'is_correct' | 'order_index'
      /**
       * These are unions of column names: never closes no column, while string, as in the
       * assignments below, closes every one.
       */
      closed: { add: never; change: never }
      relations: Relations.training_answers
    }
    training_assignments: {
      row: {
        id: string
        organization_id: string
        training_id: string
        user_id: string
        /**
         * Finishing lessons leads from assigned to in_progress and, where there is no quiz, to
         * completed. A quiz ends in completed or failed, and a failed try after a pass leaves
         * completed as it is.
         */
        status: "assigned" | "in_progress" | "completed" | "failed" | "expired"
        assigned_at: string
        /**
         * Null means no deadline. Being late is worked out from this date and the status, so a
         * late training need not have the status expired.
         */
        due_date: string | null
        started_at: string | null
        completed_at: string | null
        /**
         * Null until there is a result. A pass with 100 stays 100 when a later attempt scores 0.
         */
        score: number | null
        /**
         * The share of lessons finished, in whole percent: 1 of 2 gives 50, 1 of 3 gives 33. It
         * moves when lessons are added or deleted, and 100 does not mean completed while a quiz is
         * still to be passed.
         */
        progress_percent: number
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'status' | 'assigned_at' | 'progress_percent'
      /**
       * No column can be written directly, by adding or by changing; the status and the score move
       * through the procedures below. Deleting is a separate matter, and an author does that on
       * the table itself.
       */
      closed: { add: string; change: string }
      relations: Relations.training_assignments
    }
    training_lesson_progress: {
      row: {
        id: string
        organization_id: string
        user_id: string
        assignment_id: string
        lesson_id: string
        completed: boolean
        /**
         * May lie well before the moment of writing, since a lesson finished without a network is
         * reported later with its own time.
         */
        completed_at: string | null
        updated_at: string
      }
      secret: unknown
      /**
       * The user may be left out here, unlike in training_assignments, where he has to be named.
       * The assignment and the lesson are what a row cannot do without.
       */
      filled: 'id' | 'organization_id' | 'user_id' | 'completed' | 'updated_at'
      closed: { add: string; change: string }
      relations: Relations.training_lesson_progress
    }
    training_lesson_views: {
      row: {
        id: string
        organization_id: string
        user_id: string
        assignment_id: string
        lesson_id: string
        opened_at: string
        closed_at: string
        /**
         * Kept within the time between opening and closing: 9999 seconds reported for a view that
         * was open for 95 count as 95.
         */
        duration_seconds: number
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'user_id' | 'opened_at' | 'closed_at' | 'duration_seconds'
      closed: { add: string; change: string }
      relations: Relations.training_lesson_views
    }
    training_lessons: {
      row: {
        id: string
        organization_id: string
        module_id: string
        title: string
        content_type: "text" | "video" | "image"
        /**
         * May hold HTML whose images name stored files by their path. Such a mention lets readers
         * of the lesson open the file and keeps the clearing job from removing it.
         */
        content_text: string | null
        content_url: string | null
        video_provider: "youtube" | "vimeo" | "other" | null
        duration_minutes: number
        order_index: number
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'content_type' | 'duration_minutes' | 'order_index'
      closed: { add: never; change: never }
      relations: Relations.training_lessons
    }
    training_modules: {
      row: {
        id: string
        organization_id: string
        training_id: string
        title: string
        description: string | null
        order_index: number
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'order_index'
      closed: { add: never; change: never }
      relations: Relations.training_modules
    }
    training_questions: {
      row: {
        id: string
        organization_id: string
        training_id: string
        question_text: string
        /**
         * The procedures below give and take this as a plain string, so the compiler does not
         * check the three values there.
         */
        question_type: "single" | "multiple" | "true_false"
        /**
         * Not among the columns of get_training_questions, so it does not reach somebody through
         * the questions that he is about to answer.
         */
        explanation: string | null
        /**
         * The weight in the score: with questions of 2 and 1 points, getting only the first right
         * gives 2 of 3, which is 67.
         */
        points: number
        order_index: number
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'question_type' | 'points' | 'order_index'
      closed: { add: never; change: never }
      relations: Relations.training_questions
    }
    training_quiz_attempts: {
      row: {
        id: string
        organization_id: string
        user_id: string
        assignment_id: string
        score: number
        passed: boolean
        /**
         * Typed by the entry of the same name in Shapes. It holds ids of answers and not their
         * texts, so an answer has to keep its id when its question is saved again.
         */
        answers: Shaped<'training_quiz_attempts.answers'>
        completed_at: string
      }
      secret: unknown
      /**
       * The score and the pass are not listed, so a row cannot come into being without a result.
       */
      filled: 'id' | 'organization_id' | 'user_id' | 'answers' | 'completed_at'
      closed: { add: string; change: string }
      relations: Relations.training_quiz_attempts
    }
    trainings: {
      row: {
        id: string
        organization_id: string
        title: string
        description: string | null
        is_mandatory: boolean
        /**
         * A 0 is possible here and counts as the usual mark of 70, so read it through passMark.
         */
        passing_score: number
        max_attempts: number | null
        due_days: number | null
        blocks_system: boolean
        is_published: boolean
        /**
         * When this is null, nobody matches as the creator, and whoever is limited to his own
         * records is not taken for its author.
         */
        created_by: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'is_mandatory' | 'passing_score' | 'blocks_system' | 'is_published' | 'created_at'
      /**
       * The organisation and the creator can be given when a training is added but not changed
       * afterwards; the time of creation can be given at neither point.
       */
      closed: { add: 'created_at'; change: 'organization_id' | 'created_by' | 'created_at' }
      relations: Relations.trainings
    }
  }
  // Each link can be followed by more than one key: the name of its constraint or of the other
  // table, and on the side that holds the reference also the column. One leads to a single row,
  // Many to a list.
  namespace Relations {
    // This table and profiles have no entry in Tables above. Interfaces of one name merge, so
    // these keys join whatever is declared for them elsewhere.
    interface organizations {
      training_answers_organization_id_fkey: Many<'training_answers'>
      training_answers: Many<'training_answers'>
      training_assignments_organization_id_fkey: Many<'training_assignments'>
      training_assignments: Many<'training_assignments'>
      training_lesson_progress_organization_id_fkey: Many<'training_lesson_progress'>
      training_lesson_progress: Many<'training_lesson_progress'>
      training_lesson_views_organization_id_fkey: Many<'training_lesson_views'>
      training_lesson_views: Many<'training_lesson_views'>
      training_lessons_organization_id_fkey: Many<'training_lessons'>
      training_lessons: Many<'training_lessons'>
      training_modules_organization_id_fkey: Many<'training_modules'>
      training_modules: Many<'training_modules'>
      training_questions_organization_id_fkey: Many<'training_questions'>
      training_questions: Many<'training_questions'>
      training_quiz_attempts_organization_id_fkey: Many<'training_quiz_attempts'>
      training_quiz_attempts: Many<'training_quiz_attempts'>
      trainings_organization_id_fkey: Many<'trainings'>
      trainings: Many<'trainings'>
    }
    // Only assignments are linked to a profile. Progress, views and attempts carry a user_id too
    // but have no such relation, so the person is reached through their assignment.
    interface profiles {
      training_assignments_user_id_fkey: Many<'training_assignments'>
      training_assignments: Many<'training_assignments'>
    }
    interface training_answers {
      organization_id: One<'organizations'>
      training_answers_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      question_id: One<'training_questions'>
      training_answers_question_id_fkey: One<'training_questions'>
      training_questions: One<'training_questions'>
    }
    // The hub of what a person does: progress, views and attempts all hang on the assignment and
    // not on the training. That is why a new assignment starts with fresh attempts.
    interface training_assignments {
      organization_id: One<'organizations'>
      training_assignments_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      training_id: One<'trainings'>
      training_assignments_training_id_fkey: One<'trainings'>
      trainings: One<'trainings'>
      user_id: One<'profiles'>
      training_assignments_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
      training_lesson_progress_assignment_id_fkey: Many<'training_lesson_progress'>
      training_lesson_progress: Many<'training_lesson_progress'>
      training_lesson_views_assignment_id_fkey: Many<'training_lesson_views'>
      training_lesson_views: Many<'training_lesson_views'>
      training_quiz_attempts_assignment_id_fkey: Many<'training_quiz_attempts'>
      training_quiz_attempts: Many<'training_quiz_attempts'>
    }
    interface training_lesson_progress {
      assignment_id: One<'training_assignments'>
      training_lesson_progress_assignment_id_fkey: One<'training_assignments'>
      training_assignments: One<'training_assignments'>
      lesson_id: One<'training_lessons'>
      training_lesson_progress_lesson_id_fkey: One<'training_lessons'>
      training_lessons: One<'training_lessons'>
      organization_id: One<'organizations'>
      training_lesson_progress_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface training_lesson_views {
      assignment_id: One<'training_assignments'>
      training_lesson_views_assignment_id_fkey: One<'training_assignments'>
      training_assignments: One<'training_assignments'>
      lesson_id: One<'training_lessons'>
      training_lesson_views_lesson_id_fkey: One<'training_lessons'>
      training_lessons: One<'training_lessons'>
      organization_id: One<'organizations'>
      training_lesson_views_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    // A lesson has no direct link to its training; the way there leads through its module.
    interface training_lessons {
      training_lesson_progress_lesson_id_fkey: Many<'training_lesson_progress'>
      training_lesson_progress: Many<'training_lesson_progress'>
      training_lesson_views_lesson_id_fkey: Many<'training_lesson_views'>
      training_lesson_views: Many<'training_lesson_views'>
      module_id: One<'training_modules'>
      training_lessons_module_id_fkey: One<'training_modules'>
      training_modules: One<'training_modules'>
      organization_id: One<'organizations'>
      training_lessons_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface training_modules {
      training_lessons_module_id_fkey: Many<'training_lessons'>
      training_lessons: Many<'training_lessons'>
      organization_id: One<'organizations'>
      training_modules_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      training_id: One<'trainings'>
      training_modules_training_id_fkey: One<'trainings'>
      trainings: One<'trainings'>
    }
    // Questions belong to the training as a whole and not to a module or a lesson, so a training
    // has one quiz.
    interface training_questions {
      training_answers_question_id_fkey: Many<'training_answers'>
      training_answers: Many<'training_answers'>
      organization_id: One<'organizations'>
      training_questions_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      training_id: One<'trainings'>
      training_questions_training_id_fkey: One<'trainings'>
      trainings: One<'trainings'>
    }
    interface training_quiz_attempts {
      assignment_id: One<'training_assignments'>
      training_quiz_attempts_assignment_id_fkey: One<'training_assignments'>
      training_assignments: One<'training_assignments'>
      organization_id: One<'organizations'>
      training_quiz_attempts_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    // The column created_by has no relation here, so the creator's profile cannot be fetched along
    // with a training.
    interface trainings {
      training_assignments_training_id_fkey: Many<'training_assignments'>
      training_assignments: Many<'training_assignments'>
      training_modules_training_id_fkey: Many<'training_modules'>
      training_modules: Many<'training_modules'>
      training_questions_training_id_fkey: Many<'training_questions'>
      training_questions: Many<'training_questions'>
      organization_id: One<'organizations'>
      trainings_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
  }
  // An argument typed with null must still be passed; only those with a question mark may be left
  // out. A procedure has either one result or rows, and rows come as a list even where a single
  // one is expected.
  interface Procedures {
    assign_training: { args: { p_training_id: string | null; p_user_ids: string[] | null; p_days: number | null }; result: number }
    /**
     * Sending the same lesson twice counts once, and a lesson or an assignment that has since been
     * deleted gives no error, so a report that was kept back can be sent without checking first.
     */
    finish_training_lesson: { args: { p_assignment_id: string | null; p_lesson_id: string | null; p_completed_at?: string | null }; result: null }
    get_blocking_training: { args: { p_organization_id: string | null }; result: string | null }
    /**
     * Here correct lists the ids of the questions answered rightly, while in get_training_result
     * and submit_training_quiz it is their number.
     */
    get_participant_attempt: { args: { p_assignment_id: string | null }; rows: Rows<{ score: number; passed: boolean; completed_at: string; answers: Shaped<'get_participant_attempt.answers'>; correct: string[] }> }
    get_training_activity: { args: { p_assignment_id: string | null }; rows: Rows<{ lesson_id: string; completed: boolean; openings: number; seconds: number; last_opened_at: string | null }> }
    get_training_candidates: { args: { p_training_id: string | null }; rows: Rows<{ user_id: string; full_name: string | null; email: string | null; position: string; branch_ids: string[]; may_take: boolean }> }
    get_training_images: { args: { p_organization_id: string | null; p_search: string | null; p_limit: number | null; p_offset: number | null }; rows: Rows<{ path: string; name: string; created_at: string; total_count: number }> }
    /**
     * The total stands on every row, so a page past the end has no rows and thus no total either.
     */
    get_training_participants: { args: { p_training_id: string | null; p_branch_id: string | null; p_status: string | null; p_limit: number | null; p_offset: number | null }; rows: Rows<{ id: string; user_id: string; full_name: string | null; email: string | null; status: string; assigned_at: string; due_date: string | null; score: number | null; lessons_completed: number; total_seconds: number; last_activity_at: string | null; total_count: number }> }
    get_training_question_stats: { args: { p_training_id: string | null }; rows: Rows<{ question_id: string; total: number; correct: number }> }
    get_training_questions: { args: { p_training_id: string | null }; rows: Rows<{ id: string; question_text: string; question_type: string; points: number; answers: Shaped<'get_training_questions.answers'> }> }
    /**
     * The columns of submit_training_quiz, but with those of the attempt nullable, for an
     * assignment without one. After a pass it gives the passed attempt, even when a failed one
     * came later.
     */
    get_training_result: { args: { p_assignment_id: string | null }; rows: Rows<{ attempts_left: number | null; attempt_id: string | null; score: number | null; passed: boolean | null; completed_at: string | null; correct: number; total: number }> }
    /**
     * The caller makes p_id and sends it again with every report of the same view, which keeps
     * repeated reports one opening.
     */
    record_training_lesson_view: { args: { p_id: string | null; p_assignment_id: string | null; p_lesson_id: string | null; p_seconds: number | null; p_opened_at?: string | null; p_closed_at?: string | null }; result: null }
    /**
     * The question and its answers are saved together or not at all. The order of p_answers
     * becomes their order_index, and answers with a blank text are dropped before it is checked
     * that at least two are left.
     */
    save_training_question: { args: { p_id: string | null; p_training_id: string | null; p_question_text: string | null; p_question_type: string | null; p_explanation: string | null; p_points: number | null; p_answers: Shaped<'save_training_question.p_answers'> | null }; result: null }
    start_training: { args: { p_assignment_id: string | null }; result: null }
    /**
     * The caller makes p_attempt_id too: sent again with the same id, an attempt is answered as
     * before and does not use up another try.
     */
    submit_training_quiz: { args: { p_attempt_id: string | null; p_assignment_id: string | null; p_answers: Shaped<'submit_training_quiz.p_answers'> | null }; rows: Rows<{ attempts_left: number | null; attempt_id: string; score: number; passed: boolean; completed_at: string; correct: number; total: number }> }
  }
}
