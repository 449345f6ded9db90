/*
 * Gives code compile-time names for localized texts in place of loose key strings. A caller picks
 * a member and calls the L extension on it, which passes the member to LocalizationController and
 * returns what that finds.
 */
namespace Ostrel;

/// <summary>Well-known texts; each name is the text's key.</summary>
public enum StringIds
{
    /// <summary>
    /// Renaming a member changes the key that is looked up, so the dictionaries must change with
    /// it. Case and underscores count: rules and Rules are two members, as are contact_us and
    /// ContactUs. Numbers follow position, from gdpr_text = 0 and gdpr_second_text = 1, so
    /// inserting a member shifts the number of every later one; appending at the end leaves them
    /// alone.
    /// </summary>
    gdpr_text, gdpr_second_text, knock, undercut, pass, gin, big_gin, deadwood, you, bot, new_game, round_points,
    total, continue_label, bonus, you_win, you_lose, round, game_bonus, box_bonus, final_score, play_again,
    new_game_title, new_game_question, quit_game_title, quit_game_question, settings, close, contact_us, statistics,
    sounds, background, card_back, rules, consent_and_privacy, version, back, clear, high_score, games, games_played,
    games_won, games_lost, hands, hands_played, hands_won, gins, big_gins, undercuts, privacy_and_cookie_policy,
    user_agreement, policy_text, withdraw_consent, clear_statistics, rules_text, PopupGoogleSignInTitle,
    PopupGoogleSignInText, score, Time, Moves, clear_statistics_question, ResetStatistics, yes, no, ContactUs,
    Statistics, Rules, Sound, remove_ads, restore_products, RestorePurchase, GamesPlayed, GamesWon,
    RestartGameQuestion, ReplayGame, RestartGame, StartNew, NewGame, StartNewGame, Cancel, NoAds,
    RemoveAdsCongratulations, Undo, New, Best, YouWin, TellFriends, QuitGameQuestion, ShareMessage, RewardFailMessage,
    Joker, Hint, PlayWithFriend, Settings, ScoringAndRules, ExtraPoints, Tutorial, Continue, ContinueGameQuestion,
    QuitGame, StopGameQuestion, DontShowAgain, SubTotal, Total, TotalPoints, Finish, BestScores, NewBest, NewRecord,
    Player1, Player2, Player, you_no_colon, bot_no_colon, Skip, Hello, StartPlayingNow, YourTurn, Player2Turn,
    ExitGame, ExitGameQuestion, WatchVideoWarning, Version, Start, Next, accept, Success, RestoreSuccessful,
    RemoveAdsSuccessful, RemoveAdsFail, RestoreFail, Fail, FailOpenEmailComposer, ConsentAndPrivacy,
    WithdrawConsentTitle, WithdrawConsentQuestion, NewGameTitle, NewGameQuestion, Ok, decline, Error, ln_title,
    ln_message, ln_title2, ln_message2, RatingContactUsBody, RatingContactusDetails, RatingRate, RatingTouchToRate,
    RatingFeedback, RatingFeedbackText, RatingStars, RatingError, RatingSendError, RatingOk, RatingTitle, RatingText,
    RatingRateNow, RatingLater, RatingCancel, RewardedCanceled, PlayNow, WriteReviewAndroidTitle,
    WriteReviewAndroidText, Share, misc_ok, CPMoreGames, CPInstall, CPPlay, gdpr_header, GdprTermsAnnouncement,
    GdprButtonDescription, GdprAccept, local_notification_title, local_notification_1, local_notification_2,
    local_notification_3, local_notification_4, local_notification_5, local_notification_6,
}

/// <summary>
/// Lets an id be turned into text in place, as in StringIds.knock.L().
/// </summary>
public static class StringIdsHelper
{
    /// <summary>
    /// The lookup happens on every call and nothing is kept here, so text already shown must be
    /// requested again after a language change.
    /// </summary>
    public static string L(this StringIds id) => LocalizationController.Get(id);
}
