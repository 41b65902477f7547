/** "600 100 200", as people say a Polish number. */
export const readablePhone = (phone: string): string => phone.replace(/^\+48(\d{3})(\d{3})(\d{3})$/, '$1 $2 $3')
