/**
 * Keeps the names as two plain texts and splits them anew at each call, so callers may change
 * their lists freely.
 */
const male = `
  Aldor Alrik Ansel Badger Baran Beck Bram Brannic Cairn Caspor Corvin Dain Darrow Drake Edric Eldan
  Emeric Falk Fenn Finnic Flint Gale Garrod Gavric Halder Haric Hawk Heron Ivor Jarek Jory Kael Kester
  Korin Lark Leoric Lorcan Maddoc Marek Merrin Nils Norric Odric Orrin Osk Otter Perrin Quill Rafe Roald
  Rook Sorrel Storm Tarn Thane Torvic Ulric Vale Varr Wolf Wynn Yorick Zeph`

/**
 * Lark and Sorrel are in both texts, so joining the lists yields them twice.
 */
const female = `
  Adra Aisa Alwen Amber Annis Arwyla Asha Aurora Brenna Briar Brisa Calla Celyn Cora Dara Dawn Delia Eira
  Elowen Elspet Enna Fae Fawn Fenella Freda Gilda Gwenna Hale Hesper Ilsa Ione Iris Isolde Jessa Kaida
  Kestra Lark Liora Lumi Maren Mirel Misty Nerys Nessa Odra Oriel Petra Rain Raven Rilla Rowena Sable
  Senna Sky Sorrel Star Tilda Una Vesna Willa Wren Ylva Zora`

/** Given names to draw a random one from; a new record at every call. */
export function getNameDefaults(): { male: string[]; female: string[] } {
  return { male: split(male), female: split(female) }
}

function split(names: string) {
  // Without trim, the leading line break would produce an empty first name.
  return names.trim().split(/\s+/)
}
