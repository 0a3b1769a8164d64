using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.City;

/// <summary>
/// Used when the player enters a building. Normally the building then opens its first page, but the tutorial or the goal guide may open another page
/// instead.
/// </summary>
internal static class EntryClaim
{
    /// <summary>Returns whether the tutorial or the goal guide opens a page instead of the caller.</summary>
    /// <param name="page">The page of the building.</param>
    /// <param name="question">The event that asks the tutorial and the goal guide whether they do this.</param>
    public static bool IsTaken(string page, string question) =>
        (Guiding.TakesOver(page, question) && TutorialSystem.Instance.IsUnderWay) || MenuManager.Instance.AskAll(question);
}
