using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Base of the steps that explain the weapons on the first visit. A note beside the highlighted button explains its purpose.</summary>
public abstract class WeaponLessonStep : GuideStep
{
    protected const string Entrance = Const.Menu.PAGE_WEAPON_ENTRANCE;
    protected const string Forge = Const.Menu.PAGE_WEAPON_FORGE_MAIN;
    protected const string Forged = Const.Menu.PAGE_WEAPON_FORGE_SUCCESS;

    public new Node Hint;
    public Label HintLabel;

    /// <summary>Highlights a button, shows a note above or below the button, and waits until the player presses the button.</summary>
    /// <param name="key">Name under which the page has registered the button.</param>
    /// <param name="used">Event that reports that the player has pressed the button.</param>
    /// <param name="text">Text key of the note.</param>
    /// <param name="away">Distance between the button and the note. Positive if the note is above the button, negative if the note is below.</param>
    protected Wait PressWithNote(string page, string key, GuideMoment used, string text, float away, Light light) =>
        Wait.For(Pressing(page, key, used, text, away, light));

    private IEnumerator<Wait> Pressing(string page, string key, GuideMoment used, string text, float away, Light light)
    {
        yield return Wait.Until(() => IsThere(page, key));
        var button = TutorialSystem.Instance.GetData(page, key)!;
        Hint.Position = new Vector3(button.Position.X, button.Position.Y + away, 0);
        HintLabel.Text = Util._T(text);
        Hint.Active = true;
        yield return Press(page, key, used, light);
        Hint.Active = false;
    }
}
