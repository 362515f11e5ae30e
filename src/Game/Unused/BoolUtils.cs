namespace Kettlorum.Game.Unused;

public static class BoolUtils
{
    /// <summary>Several conditions that are asked as one.</summary>
    public sealed class BoolFlags(bool[] _flags)
    {
        readonly bool[] flags = [.. _flags];
        bool is_closed;

        /// <summary>Ignored where there is no such flag.</summary>
        public void Set(int index, bool value)
        {
            if (index >= 0 && index < flags.Length)
                flags[index] = value;
        }

        public bool Get(int index) => flags[index];

        public bool All() => !is_closed && flags.Length > 0 && !flags.Contains(false);

        public bool Any() => !is_closed && flags.Contains(true);

        /// <summary>From now on the answer is no, whatever the flags say.</summary>
        public void Close() => is_closed = true;

        public override string ToString() => flags.Length == 0 ? "No flags set." : string.Join(", ", flags);
    }
}
