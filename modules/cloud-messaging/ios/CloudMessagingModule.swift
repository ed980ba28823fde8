import ExpoModulesCore
import FirebaseCore
import FirebaseMessaging

public class CloudMessagingModule: Module {
  private lazy var tokenListener = TokenListener { [weak self] token in
    self?.sendEvent("onToken", ["token": token])
  }

  public func definition() -> ModuleDefinition {
    Name("CloudMessaging")

    Events("onToken")

    // By then, the app's delegate has set up the service.
    OnStartObserving {
      if FirebaseApp.app() != nil {
        Messaging.messaging().delegate = self.tokenListener
      }
    }

    // On the queue of the app's delegate, which first hands over Apple's token.
    AsyncFunction("getTokenAsync") { (promise: Promise) in
      guard FirebaseApp.app() != nil else {
        promise.resolve()
        return
      }
      Messaging.messaging().token { token, error in
        if let error {
          promise.reject(error)
        } else {
          promise.resolve(token)
        }
      }
    }
    .runOnQueue(.main)
  }
}

private class TokenListener: NSObject, MessagingDelegate {
  private let onToken: (String) -> Void

  init(onToken: @escaping (String) -> Void) {
    self.onToken = onToken
  }

  func messaging(_ messaging: Messaging, didReceiveRegistrationToken fcmToken: String?) {
    if let fcmToken {
      onToken(fcmToken)
    }
  }
}
