using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.City;

/// <summary>Lets the tutorial or the goal guide choose the page that opens when the player enters a building.</summary>
internal static class EntryClaim
{
    /// <summary>
    /// Returns true if the tutorial or the goal guide chooses which page opens in a building. The building must not open its usual first page in this
    /// case. Call this only when the building is ready to open a page, because the goal guide opens its page during the call.
    /// </summary>
    /// <param name="page">Name of the building's own page.</param>
    /// <param name="question">Name of the event that is sent to ask the tutorial and the goal guide whether they choose the page.</param>
    /// <remarks>The goal guide takes the player to the page where they can work on a goal.</remarks>
    public static bool IsTaken(string page, string question) =>
        (Guiding.TakesOver(page, question) && TutorialSystem.Instance.IsUnderWay) || MenuManager.Instance.AskAll(question);
}
