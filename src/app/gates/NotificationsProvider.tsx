import { useEffect, useState, type PropsWithChildren } from 'react';

import { reportError } from '#/platform/crashReporting';
import type { NotificationStore } from '#/stores/notifications/NotificationStore';
import { ToastHost } from '#/ui/components/toast/ToastHost';
import { toastConfig } from '#/ui/components/toast/toastConfig';

/** Listens for push notifications while the signed-in app is mounted. */
export function NotificationsProvider({
  notificationStore,
  children,
}: PropsWithChildren<{ notificationStore: NotificationStore }>) {
  const [store] = useState(notificationStore);
  useEffect(() => {
    store.initNotifications().catch(reportError);
    return () => store.dispose();
  }, [store]);

  return (
    <>
      {children}
      <ToastHost config={toastConfig} position="bottom" bottomOffset={30} />
    </>
  );
}
