/*
 * Shows one upgrade condition as text with an icon; the caller decides whether it is met, and this
 * sets colour and icon to match.
 */
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Guild;

/// <summary>A condition for the guild's next level.</summary>
public sealed class GuildLVUpConditionItem : Component
{
    public Label Text;
    public Sprite TextCheck;

    public void Show(string condition, bool isMet)
    {
        Text.Text = condition;
        Text.Color = isMet ? Color.White : Verdict.BadColor;
        TextCheck.SpriteName = isMet ? "HeroInfo_OkIcon" : "HeroInfo_NoIcon";
    }
}
