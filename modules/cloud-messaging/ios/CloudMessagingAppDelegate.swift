import ExpoModulesCore
import FirebaseCore
import FirebaseMessaging

/// Tells Google's service of Apple's token. The messages themselves are left to expo-notifications.
public class CloudMessagingAppDelegate: ExpoAppDelegateSubscriber {
  public func application(
    _ application: UIApplication,
    didFinishLaunchingWithOptions launchOptions: [UIApplication.LaunchOptionsKey: Any]? = nil
  ) -> Bool {
    // There are none in a build without GoogleService-Info.plist.
    if FirebaseOptions.defaultOptions() != nil {
      FirebaseApp.configure()
    }
    return true
  }

  public func application(
    _ application: UIApplication,
    didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data
  ) {
    if FirebaseApp.app() != nil {
      Messaging.messaging().apnsToken = deviceToken
    }
  }
}
