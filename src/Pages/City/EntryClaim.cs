using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.City;

/// <summary>Asks those who may have led the player into a building whether they will open its next page themselves.</summary>
internal static class EntryClaim
{
    /// <summary>A running lesson of the tutorial comes first, then the guide to a goal.</summary>
    public static bool IsTaken(string page, string question) =>
        (Guiding.TakesOver(page, question) && TutorialSystem.Instance.IsUnderWay) || MenuManager.Instance.AskAll(question);
}
