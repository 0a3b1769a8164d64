using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.City;

/// <summary>When the player enters a building, asks the tutorial and the goal guide whether one of them will open the next page itself.</summary>
internal static class EntryClaim
{
    /// <summary>Returns whether the next page will be opened elsewhere. An active tutorial is asked before the goal guide.</summary>
    public static bool IsTaken(string page, string question) =>
        (Guiding.TakesOver(page, question) && TutorialSystem.Instance.IsUnderWay) || MenuManager.Instance.AskAll(question);
}
