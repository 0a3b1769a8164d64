using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>The name of another player over his figure or his team. Over a team the seal of his country and the sign of its errand take turns.</summary>
public sealed class TravellerLabel : WorldLabel
{
    private const float SecondsOfTurn = 5;

    public Label Name;
    public Sprite ForceIcon;
    public Sprite StateIcon;

    private bool hasErrand;
    private float shown;

    internal override bool Wanders => true;

    /// <param name="errand">The sign of where a team marches; none for a figure.</param>
    public void Show(string name, int force, string? errand)
    {
        Name.Text = Util.GetNickName(name);
        ForceIcon.SpriteName = ForceLook.Seal(force);
        (hasErrand, shown, ForceIcon.Node.Active, StateIcon.Node.Active) = (errand != null, 0, true, false);
        StateIcon.SpriteName = errand ?? ForceIcon.SpriteName;
        var left = -(Name.PrintedWidth + ForceIcon.Width) / 2;
        ForceIcon.Node.LocalPosition = StateIcon.Node.LocalPosition = new Vector3(left + ForceIcon.Width / 2 - 3, 0, 0);
        Name.Node.LocalPosition = new Vector3(ForceIcon.Width / 2 + 3, 0, 0);
    }

    protected override void OnUpdate()
    {
        if (!hasErrand || (shown += Time.Delta) < SecondsOfTurn)
            return;
        shown = 0;
        (ForceIcon.Node.Active, StateIcon.Node.Active) = (StateIcon.Node.Active, ForceIcon.Node.Active);
    }
}
