namespace Hufu.Game.Ui;

/// <content>Classes that combine several values into one object. They are needed because a page accepts only a single argument.</content>
public static partial class MenuHelper
{
    public sealed class DataWrapper<T1>(T1 item1)
    {
        public T1 Item1 = item1;
    }

    public sealed class DataWrapper<T1, T2>(T1 item1, T2 item2)
    {
        public T1 Item1 = item1;
        public T2 Item2 = item2;
    }

    public sealed class DataWrapper<T1, T2, T3>(T1 item1, T2 item2, T3 item3)
    {
        public T1 Item1 = item1;
        public T2 Item2 = item2;
        public T3 Item3 = item3;
    }

    public sealed class DataWrapper<T1, T2, T3, T4, T5>(T1 item1, T2 item2, T3 item3, T4 item4, T5 item5)
    {
        public T1 Item1 = item1;
        public T2 Item2 = item2;
        public T3 Item3 = item3;
        public T4 Item4 = item4;
        public T5 Item5 = item5;
    }
}
