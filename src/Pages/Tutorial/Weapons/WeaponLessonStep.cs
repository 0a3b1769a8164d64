using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>A step of the first visit to the weapons: a note beside the lit button says what it is for.</summary>
public abstract class WeaponLessonStep : GuideStep
{
    protected const string Entrance = Const.Menu.PAGE_WEAPON_ENTRANCE;
    protected const string Forge = Const.Menu.PAGE_WEAPON_FORGE_MAIN;
    protected const string Forged = Const.Menu.PAGE_WEAPON_FORGE_SUCCESS;

    public new Node Hint;
    public Label HintLabel;

    /// <param name="key">The name of the button.</param>
    /// <param name="used">What tells of its use.</param>
    /// <param name="text">The key of the note.</param>
    /// <param name="away">How far above the button the note stands.</param>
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
