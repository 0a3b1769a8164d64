using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.City;

/// <summary>Lets the tutorial or the goal guide choose the page that opens when the player enters a building.</summary>
internal static class EntryClaim
{
    /// <summary>
    /// Returns whether the tutorial or the goal guide decides which page opens in a building. If so, the building must not open its usual first page.
    /// Call this after the building's greeting. The goal guide leads the player to places where they can reach their goals.
    /// </summary>
    /// <param name="page">Name of the building's own page.</param>
    /// <param name="question">Name of the event that asks the tutorial and the goal guide.</param>
    public static bool IsTaken(string page, string question) =>
        (Guiding.TakesOver(page, question) && TutorialSystem.Instance.IsUnderWay) || MenuManager.Instance.AskAll(question);
}
