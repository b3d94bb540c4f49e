using System.Buffers.Binary;

namespace Velmora.Engine.Storage;

/// <summary>
/// Checks SQLite's journal, a second file with the latest changes, which SQLite later moves into the main file. After a
/// sudden end, SQLite takes over the journal up to its first damaged page and says nothing about the rest, so the game
/// has to look for itself.
/// </summary>
static class Journal
{
    const int HeaderSize = 32;
    const int FrameHeaderSize = 24;

    // The places of the values in the header, as SQLite documents them.
    const int PageSizeAt = 8;
    const int SaltAt = 16;
    const int HeaderSumAt = 24;

    // And those in the header of each page.
    const int CommitAt = 4;
    const int PageSaltAt = 8;
    const int PageSumAt = 16;

    const uint BigEndianSums = 0x377f0683;
    const uint LittleEndianSums = 0x377f0682;

    /// <summary>
    /// Whether a change that was already stored is lost, because it comes after a damaged page. Damage on the very last
    /// page doesn't count: it looks like a write that a sudden end has cut short, and that nobody was promised.
    /// </summary>
    public static bool IsCutOff(string path)
    {
        if (!File.Exists(path))
            return false;
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        var read = new byte[file.Length];
        ReadOnlySpan<byte> all = read.AsSpan(0, file.ReadAtLeast(read, read.Length, throwOnEndOfStream: false));
        if (all.Length <= HeaderSize)
            return false;
        var isBigEndian = Number(all, 0) == BigEndianSums;
        var isJournal = isBigEndian || Number(all, 0) == LittleEndianSums;
        var sum = Sum(all[..HeaderSumAt], default, isBigEndian);
        var storedSum = (Number(all, HeaderSumAt), Number(all, HeaderSumAt + 4));
        // If the journal's header is damaged, SQLite takes over nothing.
        if (!isJournal || sum != storedSum)
            return true;
        var frameSize = FrameHeaderSize + (int)Number(all, PageSizeAt);
        var salt = all[SaltAt..HeaderSumAt];
        var isWhole = true;
        for (var at = HeaderSize; at + frameSize <= all.Length; at += frameSize)
        {
            var frame = all.Slice(at, frameSize);
            // This page is damaged, or it is left over from an older journal behind the present one.
            if (!frame[PageSaltAt..PageSumAt].SequenceEqual(salt))
            {
                isWhole = false;
                continue;
            }
            var endsTransaction = Number(frame, CommitAt) != 0;
            if (!isWhole && endsTransaction)
                return true;
            sum = Sum(frame[FrameHeaderSize..], Sum(frame[..PageSaltAt], sum, isBigEndian), isBigEndian);
            isWhole &= sum == (Number(frame, PageSumAt), Number(frame, PageSumAt + 4));
        }
        return false;
    }

    static uint Number(ReadOnlySpan<byte> bytes, int at) => BinaryPrimitives.ReadUInt32BigEndian(bytes[at..]);

    static (uint, uint) Sum(ReadOnlySpan<byte> bytes, (uint A, uint B) sum, bool isBigEndian)
    {
        for (; bytes.Length >= 8; bytes = bytes[8..])
        {
            sum.A += Word(bytes) + sum.B;
            sum.B += Word(bytes[4..]) + sum.A;
        }
        return sum;

        uint Word(ReadOnlySpan<byte> word) =>
            isBigEndian ? BinaryPrimitives.ReadUInt32BigEndian(word) : BinaryPrimitives.ReadUInt32LittleEndian(word);
    }
}
