using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.City;

/// <summary>Lets the tutorial or the goal guide choose the page that opens when the player enters a building.</summary>
internal static class EntryClaim
{
    /// <summary>
    /// Returns true if the tutorial or the goal guide opens the first page in a building. The building must then not open a page itself.
    /// </summary>
    /// <param name="page">The page of the building.</param>
    /// <param name="question">Name of the event that asks the tutorial and the goal guide whether they open a page.</param>
    public static bool IsTaken(string page, string question) =>
        (Guiding.TakesOver(page, question) && TutorialSystem.Instance.IsUnderWay) || MenuManager.Instance.AskAll(question);
}
