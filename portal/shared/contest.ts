import { city } from '../city'
import type { Post, Video } from '../city/media'
import { link } from '../links'

/** Some films of projects and of users take part in the short-video contest. */
export const takesPart = {
  project: ({ id }: Video) => id % 2 === 0,
  user: ({ id, kind, film }: Post) => kind === 'video' && !film && id % 3 === 0,
}

/** A like in the contest is a like of the film, wherever it is shown. */
export const likedAs = (id: number) => city.posts.get(id) ? 'user_content' : 'article_video'
export const likesOf = (id: number) => city.likes.count(likedAs(id), id)

/** Those with the most likes come first. */
export const contestFilms = () => [
  ...city.videos.where(takesPart.project).map(film => ({ ...film, url: link.video(film.id) })),
  ...city.posts.where(post => takesPart.user(post) && city.projects.get(post.projectId) !== undefined).map(film => ({ ...film, url: link.post(film.id) })),
].sort((a, b) => likesOf(b.id) - likesOf(a.id))
