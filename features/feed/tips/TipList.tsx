import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Skeleton, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { HtmlView } from '#/ui-kit/html/HtmlView';
import { EmptyPicture } from '#/ui-kit/pictures';
import { useTheme } from '#/ui-kit/theme';
import { EmptyState, type IEmptyStateProps } from '#/ui-kit/widgets/EmptyState';
import { MessageList, type MessageListProps } from '../MessageList';

export interface TipListProps extends MessageListProps {
  emptyStateProps?: IEmptyStateProps;
}

const placeholderLines = [1, 1, 3, 1, 2, 1];

export function TipList({ emptyStateProps, ...list }: TipListProps) {
  const { Colors } = useTheme();
  return (
    <MessageList
      {...list}
      renderMessage={({ Name, Description }) => (
        <Panel>
          <Text weight="700">{Name}</Text>
          <HtmlView html={Description} gap={0} backgroundColor={Colors.GrayBackground} />
        </Panel>
      )}
      renderPlaceholder={(index) => (
        <Panel>
          {Array.from({ length: placeholderLines[index] ?? 1 }, (_, line) => (
            <Skeleton key={line} height={20} />
          ))}
        </Panel>
      )}
      empty={<EmptyState svg={<EmptyPicture name="tips" />} {...emptyStateProps} />}
    />
  );
}

function Panel({ children }: { children: ReactNode }) {
  const { Colors } = useTheme();
  return <View style={[styles.panel, { backgroundColor: Colors.GrayBackground }]}>{children}</View>;
}

export const createCurrentUserTipList = connectSlice(TipList, { messages: 'tips', pageInfo: 'tipsPageInfo' });

const styles = StyleSheet.create({
  panel: { gap: 6, marginHorizontal: 16, marginBottom: 12, padding: 12, borderRadius: 8 },
});
