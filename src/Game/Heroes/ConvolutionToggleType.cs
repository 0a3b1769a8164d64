using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>Makes a tab stand for one kind of skill in the list of skill books.</summary>
public sealed class ConvolutionToggleType : Component
{
    public SkillSlotType Type = SkillSlotType.INVALID;

    public UIButtonName BtnName => Node.Get<UIButtonName>()!;
}
