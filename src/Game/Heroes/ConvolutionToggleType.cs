using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>Assigns a kind of skill to a tab of the skill book list.</summary>
public sealed class ConvolutionToggleType : Component
{
    public SkillSlotType Type = SkillSlotType.INVALID;

    public UIButtonName BtnName => Node.Get<UIButtonName>()!;
}
