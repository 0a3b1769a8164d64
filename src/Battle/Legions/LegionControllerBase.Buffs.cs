namespace Hufu.Battle;

/// <content>The buffs of the legion. If several of them have a lasting visual effect, the hero shows these effects one after the other.</content>
public abstract partial class LegionControllerBase
{
    private readonly List<HeroSkillBuff> buffs = new(16);
    private readonly List<HeroSkillBuff> walkedBuffs = new(16);
    private HeroSkillBuff? shownBuff;
    private float shownSeconds;
    private int buffStatusFlag;

    /// <summary>Name of the visual effect that the hero currently shows for one of the buffs. Empty if there is none.</summary>
    public string ShownBuffEffect => shownBuff?.Data.EffectName ?? "";

    public int GetBuffCount() => buffs.Count;

    public int GetBuffId(int index) => buffs[index].Data.ID;

    public string GetBuffIcon(int index) => buffs[index].Data.Icon;

    /// <summary>Returns the remaining seconds of a buff. Negative if the buff doesn't expire.</summary>
    public float GetBuffRemainingTime(int index) => buffs[index].RemainingTime;

    public bool CheckBuffStatus(LegionBuffStatus status) => (buffStatusFlag & 1 << (int)status) != 0;

    /// <summary>Returns the sum of the values of all <see cref="SkillBuffData"/> buffs with the given tag.</summary>
    internal float GetBuffDataValue(int tag)
    {
        var sum = 0f;
        foreach (var buff in buffs)
            sum += buff is SkillBuffData data && buff.Data.DataTag == tag ? data.Value : 0;
        return sum;
    }

    /// <summary>Adds a copy of the buff. It replaces any buff of the same class.</summary>
    internal void AddBuff(HeroSkillBuff template)
    {
        if (!IsAlive)
            return;
        for (var i = 0; i < buffs.Count; i++)
        {
            if (buffs[i].BuffClass == template.BuffClass)
                EndBuff(i);
        }

        var buff = template.Clone();
        buffs.Add(buff);
        buffStatusFlag |= buff.StatusFlags;
        buff.Begin(this);
        Fight.Skills.Triggers.TriggerBuffAdd(this, template.EffectClass);
    }

    internal void RemoveBuffByEffectClass(int effectClass)
    {
        var count = buffs.Count;
        for (var i = buffs.Count - 1; i >= 0; i--)
        {
            if (buffs[i].EffectClass == effectClass)
                EndBuff(i);
        }

        if (buffs.Count < count)
            Fight.Skills.Triggers.TriggerBuffRemove(this, effectClass);
    }

    private void ClearBuffs()
    {
        while (buffs.Count > 0)
            EndBuff(0);
    }

    private void UpdateBuff()
    {
        if (buffs.Count == 0)
            return;
        walkedBuffs.Clear();
        walkedBuffs.AddRange(buffs);
        foreach (var buff in walkedBuffs)
        {
            // The update of a buff can kill the hero. This ends all buffs, so the remaining ones must not be updated.
            if (IsAlive && buff.Update(this) && buffs.IndexOf(buff) is >= 0 and var index)
                EndBuff(index);
        }

        shownSeconds += Fight.StepSeconds;
        if (shownBuff == null || shownSeconds >= GameBattleConfig.LEGION_BUFF_EFFECT_LOOP_TIME)
            ShowNextBuffEffect(shownBuff == null ? 0 : buffs.IndexOf(shownBuff) + 1);
    }

    private void EndBuff(int index)
    {
        var buff = buffs[index];
        buffs.RemoveAt(index);
        buffStatusFlag = 0;
        foreach (var other in buffs)
            buffStatusFlag |= other.StatusFlags;
        if (buff == shownBuff)
            ShowNextBuffEffect(index);
        buff.End(this);
    }

    private void ShowNextBuffEffect(int first)
    {
        shownBuff = null;
        shownSeconds = 0;
        for (var i = 0; i < buffs.Count && shownBuff == null; i++)
        {
            if (buffs[(first + i) % buffs.Count] is { IsAppearing: false, Data.EffectName: not "" } buff)
                shownBuff = buff;
        }
    }
}
