using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Explains the parts of the arena's page on the first visit, one per tap. Afterwards the arena is no longer marked as new.</summary>
public sealed class PVPActionPVP : LessonStep
{
    /// <summary>Vertical distance between a note and the part of the page that it explains.</summary>
    private const float Away = 150;

    private static readonly (string Key, string Text)[] pieces =
    [
        (EVENT_PLAYER_INFO_SCROLL_ROOT_DATA, "LOC_UI_TUTORIAL_PVP_GUIDE_1"),
        (EVENT_REFRESH_BTN_ROOT_DATA, "LOC_UI_TUTORIAL_PVP_GUIDE_2"),
        (EVENT_PVP_TEAM_ROOT_DATA, "LOC_UI_TUTORIAL_PVP_GUIDE_3"),
    ];

    private int taps;

    public Node HintBox;
    public Label HintLabel;

    public override void Hide()
    {
        Events.Of(Controller.ColliderObject).Click.Remove(Tap);
        base.Hide();
    }

    protected override IEnumerator<Wait> Guide()
    {
        IsPatient = true;
        Events.Of(Controller.ColliderObject).Click.Add(Tap);
        foreach (var (index, (key, text)) in pieces.Index())
        {
            var piece = TutorialSystem.Instance.GetData(PAGE_PVP, key);
            Mark(piece);
            HintLabel.Text = Util._T(text);
            var place = piece?.Position ?? Vector3.Zero;
            HintBox.Position = new Vector3(Math.Clamp(place.X, -500, 500), place.Y + (place.Y < 0 ? Away : -Away), 0);
            HintBox.Active = true;
            yield return Wait.Until(() => taps > index);
        }

        Mark(null);
        HintBox.Active = false;
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CLOSE_PVP_NEW_PALYER_GUIDE);
        IsBroken = true;
    }

    private void Tap(Node ground) => taps++;
}
