/** The text of the web page in `page/`, which the bundler puts here. */
declare const page: string

export default page
