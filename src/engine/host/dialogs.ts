/**
 * The host's modal dialogs. Without a page a question is answered with yes and a message goes to the console; tests
 * put their own answers in.
 */
export const dialogs = {
  confirm(text: string): boolean {
    return typeof globalThis.confirm === 'function' ? globalThis.confirm(text) : true
  },

  alert(text: string): void {
    if (typeof globalThis.alert === 'function') globalThis.alert(text)
    else console.log(text)
  },
}
