import type { BottomTabNavigationOptions } from '@react-navigation/bottom-tabs';
import type { ComponentType, ReactNode } from 'react';
import type { RouteTitle } from '../routes/routes';
import { textOfTitle } from '../routes/routes';

/** What a tab's icon is drawn with. */
export interface TabIconProps {
  color: string;
  focused: boolean;
}

export interface Tab {
  component: ComponentType<object>;
  title: RouteTitle;
  testID: string;
  icon: (props: TabIconProps) => ReactNode;
}

/** The tab navigators of all shells get the route "Main", whose parameters are meant for the home page. */
export interface TabsProps {
  route?: { params?: object };
}

export function tabOptions({ title, testID, icon }: Tab): BottomTabNavigationOptions {
  return {
    // Nobody sees the title, but it is what a screen reader says.
    title: textOfTitle(title),
    tabBarAccessibilityLabel: textOfTitle(title),
    tabBarButtonTestID: testID,
    tabBarIcon: icon,
  };
}
