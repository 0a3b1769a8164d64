using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.City;

/// <summary>Lets the tutorial or the goal guide choose the page that opens when the player enters a building.</summary>
internal static class EntryClaim
{
    /// <summary>
    /// Asks the tutorial and the goal guide whether one of them chooses what opens after the building's greeting. If the result is true, the building
    /// must not open its usual first page.
    /// </summary>
    /// <param name="page">Name of the building's own page.</param>
    /// <param name="question">Name of the event that asks them.</param>
    public static bool IsTaken(string page, string question) =>
        (Guiding.TakesOver(page, question) && TutorialSystem.Instance.IsUnderWay) || MenuManager.Instance.AskAll(question);
}
