using Hufu.Tables;

namespace Hufu.Game.State;

/// <content>What is said before and after an event: one of its talks by chance, 0 when it has none.</content>
public sealed partial class AdvantureDataNew
{
    public int getAdvEvtDialogId(int eid) => AnyOf(NewAdvEventTable.Instance.findById(eid)?.Talk);

    public int getAdvEventSuccessDialogId(int eid) => AnyOf(NewAdvEventTable.Instance.findById(eid)?.EndTalk1);

    public int getAdvEventFailDialogId(int eid) => AnyOf(NewAdvEventTable.Instance.findById(eid)?.EndTalk2);

    private static int AnyOf(int[]? talks) => talks is { Length: > 0 } ? talks[TableRandom.Range(0, talks.Length)] : 0;
}
