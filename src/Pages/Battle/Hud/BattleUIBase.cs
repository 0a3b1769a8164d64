using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Battle;

/// <summary>A page over the battlefield. It appears and disappears without an animation, unless a derived class adds one.</summary>
public abstract class BattleUIBase : Component
{
    /// <summary>Whether the page is open. Changes when the opening or closing animation ends.</summary>
    public bool IsShowed { get; protected set; }

    protected GamePlay Battle { get; private set; }

    protected Fight Fight => Battle.Fight;

    /// <summary>The page's name in the tutorial.</summary>
    protected virtual string GuideName => "";

    /// <summary>Called once, after the legions have been placed.</summary>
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
