using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Battle;

/// <summary>A page over the battlefield. Unless it has a motion of its own it appears and goes at once.</summary>
public abstract class BattleUIBase : Component
{
    /// <summary>From the end of its appearance until it has gone.</summary>
    public bool IsShowed { get; protected set; }

    protected GamePlay Battle { get; private set; }

    protected Fight Fight => Battle.Fight;

    /// <summary>The name under which the tutorial knows the page.</summary>
    protected virtual string GuideName => "";

    /// <summary>Once, when the legions stand.</summary>
    public void Init(GamePlay battle)
    {
        Battle = battle;
        Init();
    }

    public virtual void Show() => Node.Active = IsShowed = true;

    public virtual void Hide() => Node.Active = IsShowed = false;

    protected virtual void Init()
    {
    }

    protected void TellGuide(string moment) => Guiding.Tell(GuideName, moment);

    protected void ShowGuide(string name, Component? piece) => Guiding.Show(GuideName, name, piece);
}
