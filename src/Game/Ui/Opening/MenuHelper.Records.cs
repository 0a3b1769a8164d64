using Cacheproto;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Ui;

/// <content>Data that the methods of this class pass to the pages they open.</content>
public static partial class MenuHelper
{
    public sealed class HeroInfoDataWrapper
    {
        public LocalHeroData HeroData = null!;
        public IReadOnlyList<LocalHeroData>? HeroList;
        public int CurrentWorldObjStage;
    }

    public sealed class SkillUpDataWrapper
    {
        public long HeroUID;
        public LocalHeroSkillData SkillData = null!;
    }

    public sealed class SkillUnlockDataWrapper
    {
        public long HeroUID;
        public int SkillId;
    }

    public sealed class FormationSettingDataWrapper
    {
        public int Row;
        public int Column;
        public int Entrance;
    }

    public sealed class DialogDataWrapper
    {
        public int Id;
        public Action? CallBack;
        public bool ShowFriendship;
        public int SelectedCharacter = -1;
        public string SelectedCharacterName = "";
        public Func<string, string>? ContentProccessor;
        public bool CanSkip = true;
        public PaintBG Background = PaintBG.INVALID;
        public IReadOnlyList<string?>? ButtonNames;
        public Action<int>? ButtonClickCallBack;
        public Action? BioBtnCallBack;
        public bool IsHeroChallenge;
        public bool IsAutoPlay;

        /// <summary>
        /// Called when a character appears in the dialog. The arguments are the id of the character's picture, and whether the character is the
        /// player.
        /// </summary>
        public Action<int, bool>? Appears;

        public float AutoPlaySpeed = 1;
    }

    public sealed class WaitingUIDataWrapper
    {
        /// <summary>Whether the waiting page shows a rotating sign. Without the sign, the page is invisible but still blocks touches.</summary>
        public bool isShowCircle = true;

        public bool isAutoClose = true;
    }

    public sealed class AdvantureEventInfoUIData
    {
        public int EventId;
        public Action<bool>? Callback;
    }

    public sealed class AwardDataWrapper : AwardOffer;

    public sealed class MessageBoxDataSkill
    {
        public string title = "";
        public int costNumber;
        public Action? Callback;
        public List<Util.CommonAwardItem> items = [];
    }

    public sealed class MessageBoxDataWrapper
    {
        public string Message = "";
        public Action? Callback;
        public string Title = "";
        public bool AllowSoundEffect = true;
    }

    public sealed class MessageBoxConfirmDataWrapper
    {
        public string Message = "";
        public string? OkBtnLabel;
        public bool CanCancel = true;
        public Action<bool>? Callback;
    }

    public sealed class MessageBoxToggleConfirmDataWrapper
    {
        public string Message = "";
        public string? OkBtnLabel;
        public bool CanCancel = true;

        /// <summary>
        /// Name of the page that asks the question. It is used to remember that the player doesn't want to be asked by this page again.
        /// </summary>
        public string? PageName;

        public Action<bool>? Callback;
    }

    public sealed class VSChooseHeroDataWrapper
    {
        public VSType VSType;
        public int Id;
        public int wareId;
        public int eventId;
        public ulong HeroChallengeId;
        public bool isSpeciall;
    }

    public sealed class QuestResultDataWrapper
    {
        public bool IsAdv;
        public PaintBG TextureBg;
        public DoQuestAck? Message;
        public IReadOnlyList<LocalHeroData>? OldHeroes;
    }

    public sealed class HintDataWrapper : HintData;

    public sealed class WorldWarInfoDataWrapper(
        WorldWarInfoShowType type, ulong worldWarId, WorldWarInfoAck? deatilInfo, SCGetWorldWarDetailLog? historyData)
    {
        public WorldWarInfoShowType Type = type;
        public ulong WorldWarId = worldWarId;
        public WorldWarInfoAck? DeatilInfo = deatilInfo;
        public SCGetWorldWarDetailLog? HistoryData = historyData;
    }

    public sealed class BuyItemDataWrapper(int itemId, Action<bool>? callback)
    {
        public int ItemId = itemId;
        public Action<bool>? Callback = callback;
    }

    /// <param name="starFlag">The stars that the player has earned, as one bit for each.</param>
    public sealed class MiniWorldWarResultWrapper(int starFlag, int copyId)
    {
        public int StarFlag = starFlag;
        public int CopyId = copyId;
    }

    public sealed class PlayerResourceChooseDataWrapper
    {
        public string PageName = "";
        public ulong Id;
        public bool isDefence;
        public int ResType;
        public List<int> SelectIds = [];
    }

    /// <summary>Data for the page that appears when the player has completed a hero's biography.</summary>
    public sealed class BioHeroDoneData
    {
        public string text = "";
        public Action? cb;
    }
}
