using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>Up to three skills around a hero's card. The player selects a skill by swiping in its direction.</summary>
public sealed class BattleUISkillCircle : Component
{
    public const int None = -1;

    private const int Top = 0;
    private const int Left = 1;
    private const int Right = 2;
    private const float Reach = Screen.Height / 3f;

    /// <summary>A swipe selects the top skill if the angle between the swipe and the vertical is no larger than this.</summary>
    private const float TopAngle = MathF.PI / 6;

    private const float ChosenScale = 1.15f;

    /// <summary>Radius of a skill's touch area, which includes its name and cost.</summary>
    private const float TouchedRadius = 80;

    /// <summary>The top, left and right skill.</summary>
    public BattleUISkillCircleButton[] Buttons;

    public Node Arrow;

    public void Init(IReadOnlyList<HeroSkill> skills, int selected)
    {
        for (var i = 0; i < Buttons.Length; i++)
        {
            if (Buttons[i].Node.Active = i < skills.Count)
                Buttons[i].Init(skills[i], i == selected);
        }

        ChangeSelect(None);
    }

    public void ChangeSelect(int idx)
    {
        for (var i = 0; i < Buttons.Length; i++)
            Buttons[i].Node.LocalScale = new Vector3(i == idx ? ChosenScale : 1);
        if (!(Arrow.Active = idx != None))
            return;
        var way = Buttons[idx].Node.LocalPosition;
        Arrow.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(way.Y, way.X));
    }

    public int FindButtonIdx(Vector2 position)
    {
        var way = position - Node.Position.AsVector2();
        var button = way.X >= 0 ? Right : Left;
        if (Math.Abs(MathF.Atan2(way.X, way.Y)) <= TopAngle)
            button = Top;
        return way.Length() < Reach && Buttons[button].Node.Active ? button : None;
    }

    /// <summary>Returns the index of the skill directly under the finger; -1 for none.</summary>
    public int FindTouchedIdx(Vector2 position) =>
        Array.FindIndex(Buttons, button => button.Node.ActiveInTree && Vector2.Distance(button.Node.Position.AsVector2(), position) < TouchedRadius);
}
