Pod::Spec.new do |s|
  s.name           = 'CloudMessaging'
  s.version        = '1.0.0'
  s.summary        = 'The token by which the platform sends push messages to an iPhone'
  s.author         = 'Corvane'
  s.homepage       = 'https://corvane.example'
  s.license        = 'UNLICENSED'
  s.platforms      = { :ios => '16.4' }
  s.source         = { git: '' }
  s.static_framework = true

  s.dependency 'ExpoModulesCore'
  s.dependency 'FirebaseCore', '~> 12.0'
  s.dependency 'FirebaseMessaging', '~> 12.0'
  # Not used here: Expo makes modules of what is named, and Firebase's own Swift code needs this one as such.
  s.dependency 'GoogleUtilities'

  s.source_files = '*.swift'
  s.pod_target_xcconfig = { 'DEFINES_MODULE' => 'YES' }
end
