/** keys of texts, in the order in which the statuses are offered */
export const zusStatuses = {
  pelny_zus: 'zusTab.fullZus',
  student: 'zusTab.student',
  bez_zus: 'zusTab.noZus',
  nie_student: 'zusTab.notStudent',
  nie_student_nie_pracuje: 'zusTab.notStudentNotWorking',
  inna_praca: 'zusTab.otherJob',
  dzialalnosc: 'zusTab.businessActivity',
} as const
