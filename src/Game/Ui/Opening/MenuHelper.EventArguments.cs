using Hufu.Game.State;
using NetMsg;

namespace Hufu.Game.Ui;

/// <content>Classes for the data that is passed to events and pages.</content>
public static partial class MenuHelper
{
    public class IntArgs(int value) : EventArgs
    {
        public int Value = value;
    }

    public sealed class LongArgs(long value, int num = 1) : EventArgs
    {
        public long Value = value;
        public int Number = num;
    }

    public sealed class BoolArgs(bool value) : EventArgs
    {
        public bool Value = value;
    }

    public sealed class MailArgs(LocalMailData data) : EventArgs
    {
        public LocalMailData MailData = data;
    }

    public sealed class FilterHeroArgs(int star, int force, string legion) : EventArgs
    {
        public int FilterStar = star;
        public int FilterForce = force;
        public string FilterLegion = legion;
    }

    public sealed class BattleResultDataWrapper(bool isWin, bool isPvp, Award? award)
    {
        public bool IsWin = isWin;
        public bool IsPvp = isPvp;
        public Award? BattleAward = award;
    }

    public sealed class HelpMenuDataWrapper
    {
        public string Tittle = "";
        public string Desc = "";
    }

    public sealed class SelectConfirmBoxDataWrapper(string title, string message, string pageName, Action<bool>? callback)
    {
        public string Title = title;
        public string Message = message;
        public string PageName = pageName;
        public Action<bool>? Callback = callback;
    }

    /// <summary>Arguments for the page on which the player chooses how many items of a stack to use.</summary>
    /// <param name="n">Maximum number of items that the player can choose.</param>
    public sealed class PropsDetailDataWrapper(LocalPropData p, Action<SelectedPropDetail>? callback = null, int n = 100) : EventArgs
    {
        public LocalPropData Prop = p;
        public Action<SelectedPropDetail>? SelectInfoCallback = callback;
        public int Number = n;
    }

    /// <summary>Sent when the player has tapped a link.</summary>
    /// <param name="param">The web address, if the link leads out of the game.</param>
    public sealed class GotoPageWrapper(GotoPageType type, string param = "") : EventArgs
    {
        public GotoPageType Type = type;
        public string Param = param;
    }
}
