namespace Kettlorum.Game.Unused;

public static class BoolUtils
{
    /// <summary>Several conditions that can be checked together.</summary>
    public sealed class BoolFlags(bool[] _flags)
    {
        readonly bool[] flags = [.. _flags];
        bool is_closed;

        /// <summary>Sets a flag. An index that doesn't exist is ignored.</summary>
        public void Set(int index, bool value)
        {
            if (index >= 0 && index < flags.Length)
                flags[index] = value;
        }

        public bool Get(int index) => flags[index];

        public bool All() => !is_closed && flags.Length > 0 && !flags.Contains(false);

        public bool Any() => !is_closed && flags.Contains(true);

        /// <summary>
        /// Makes <see cref="All"/> and <see cref="Any"/> return false from now on, whatever the flags are.
        /// </summary>
        public void Close() => is_closed = true;

        public override string ToString() => flags.Length == 0 ? "No flags set." : string.Join(", ", flags);
    }
}
