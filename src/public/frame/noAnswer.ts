/** What a visitor is told when the server has not answered, as far as his browser knows the reason. */
export const noAnswer = () => (navigator.onLine ? 'Kelmora nie odpowiada' : 'Nie masz połączenia z internetem')
