/*
 * Turns the bytes of a sound file into a Clip of interleaved 16-bit samples. Read picks the
 * decoder by the first four bytes, not by the file's extension. Vorbis has NVorbis decode the
 * stream in parts, while Wave walks the chunks itself and leaves the sample format to Samples.
 * Float values from either go through Clip.Sample.
 */
using System.Buffers.Binary;
using NVorbis;

namespace Highmarch.Engine;

/// <summary>Reads OGG Vorbis and plain WAV files.</summary>
public static class SoundFile
{
    /// <summary>Fails with an InvalidDataException when the file is neither.</summary>
    public static Clip Read(string path) => Read(Path.GetFileNameWithoutExtension(path), File.ReadAllBytes(path));

    public static Clip Read(string name, byte[] bytes)
    {
        if (bytes.AsSpan().StartsWith("OggS"u8)) return Vorbis(name, bytes);
        if (bytes.AsSpan().StartsWith("RIFF"u8)) return Wave(name, bytes);
        throw new InvalidDataException($"The sound {name} is neither OGG nor WAV.");
    }

    static Clip Vorbis(string name, byte[] bytes)
    {
        try
        {
            using var reader = new VorbisReader(new MemoryStream(bytes));
            // TotalSamples counts each channel once, but ReadSamples counts single values, hence
            // the product.
            var samples = new short[reader.TotalSamples * reader.Channels];
            var part = new float[4096 * reader.Channels];
            int at = 0, read;
            // The Min keeps the writes inside the array. A stream that ends early reads 0 and
            // leaves the loop, and the slice below drops the unfilled rest.
            while (at < samples.Length && (read = reader.ReadSamples(part, 0, Math.Min(samples.Length - at, part.Length))) > 0)
                for (var i = 0; i < read; i++) samples[at++] = Clip.Sample(part[i]);
            return new(name, samples[..at], reader.SampleRate, reader.Channels);
        }
        catch (Exception e) when (e is not InvalidDataException)
        {
            throw new InvalidDataException($"The sound {name} is damaged.", e);
        }
    }

    static Clip Wave(string name, ReadOnlySpan<byte> bytes)
    {
        int channels = 0, rate = 0, bits = 0, kind = 0;
        for (var at = 12; at + 8 <= bytes.Length;)
        {
            // A size beyond the end is cut to the bytes that are there, so a truncated file still
            // plays and the slice cannot fail.
            var size = (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(bytes[(at + 4)..]), (uint)(bytes.Length - at - 8));
            var part = bytes.Slice(at + 8, size);
            if (bytes[at..].StartsWith("fmt "u8) && size >= 16)
            {
                kind = BinaryPrimitives.ReadUInt16LittleEndian(part);
                channels = BinaryPrimitives.ReadUInt16LittleEndian(part[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(part[4..]);
                bits = BinaryPrimitives.ReadUInt16LittleEndian(part[14..]);
            }
            // Needs a format chunk before it, as channels and rate start at 0. A format that
            // Samples refuses leads on to the exception below.
            if (bytes[at..].StartsWith("data"u8) && channels > 0 && rate > 0 && Samples(part, kind, bits) is { } samples)
                return new(name, samples, rate, channels);
            // Chunks are padded to even length: one of 5 bytes moves on by 8 + 5 + 1 = 14.
            at += 8 + size + (size & 1);
        }
        throw new InvalidDataException($"The sound {name} is damaged, or no WAV of 16-bit or float samples.");
    }

    /// <summary>
    /// Null for a format it cannot read. Division drops an incomplete last sample: 5 bytes of
    /// 16-bit data give 2 samples.
    /// </summary>
    static short[]? Samples(ReadOnlySpan<byte> part, int kind, int bits)
    {
        const int whole = 1, real = 3, extended = 0xFFFE;
        if (bits == 16 && kind is whole or extended)
        {
            var samples = new short[part.Length / 2];
            for (var i = 0; i < samples.Length; i++) samples[i] = BinaryPrimitives.ReadInt16LittleEndian(part[(i * 2)..]);
            return samples;
        }
        if (bits != 32 || kind != real) return null;
        var rounded = new short[part.Length / 4];
        for (var i = 0; i < rounded.Length; i++) rounded[i] = Clip.Sample(BinaryPrimitives.ReadSingleLittleEndian(part[(i * 4)..]));
        return rounded;
    }
}
