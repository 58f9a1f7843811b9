import { get, requestPipeline } from '#/data/core';
import type { Category, Party } from '#/data/records';
import type { CategoryQuery } from './systemActions';
import { systemAction } from './systemActions';

const getCurrentUserCategories = get<CategoryQuery | void, Category[]>(
  '/api/Users/Current/Categories',
  'visibilityCode=VisibilityCode categoryStatus=CategoryStatus parentCategoryId=ParentCategoryId topicUType=TopicUType',
);
const getCurrentUserManagers = get<string | void, Party[]>('/api/Users/Current/Managers', 'expand={}');

/** The two requests of the application's own; a screen's store takes the one that it needs. */
export const systemEpic = {
  loadUserCurrentCategories: requestPipeline(systemAction.loadCurrentUserCategories, getCurrentUserCategories),
  loadUserCurrentManagers: requestPipeline(systemAction.loadCurrentUserManagers, getCurrentUserManagers),
};
